import { useRecord } from "kit/hooks/useRecord";
import { Touchable } from "kit/layers/Touchable";
import { Image, View } from "react-native";
import { getBanners } from "../api/banners";
import type { Banner } from "../api/records/home";
import { useAppEvent } from "../CoreInstances";
import { DomainConstants } from "../constants/DomainConstants";
import { EventNames } from "../constants/EventNames";
import { getBannerTarget } from "../navigation/targets";
import { useOpenTargetScreen } from "../navigation/useOpenTargetScreen";
import { DiagnosticLog } from "../services/DiagnosticLog";
import { useToken } from "../store/hooks";
import { useScreenWidth } from "../themes/useScreenWidth";
import { useTheme } from "../themes/useTheme";
import { Carousel } from "./Carousel";
import { Html } from "./Html";

interface Props {
  /** The group of banners to request from the server. */
  section: string;
  /** The name of the surrounding screen. Refresh events for other screens are ignored. */
  containScreen: string;
}

const PAGE_INTERVAL_MS = 3500;

/**
 * The server's banners at the top of a screen. Their space is reserved while they load, so that the content below does
 * not move under the agent's finger. If there are no banners, the space collapses.
 */
export function Banners({ section, containScreen }: Props) {
  const theme = useTheme();
  const openTargetScreen = useOpenTargetScreen();
  const token = useToken();
  const { record, loading, reload } = useRecord<Banner[]>(async () => {
    const { data } = await getBanners(token, section);
    if (!Array.isArray(data?.data)) throw new Error("The response contains no list of banners");
    return data.data.filter((banner) => banner?.id != null);
  });

  useAppEvent<{ containScreen: string }>(EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH, (result) => {
    if (result?.containScreen === containScreen && !loading) reload();
  });

  const onBannerPressed = (banner: Banner) => {
    DiagnosticLog.send(token, { type: "click_banner", data: banner, extra: banner.extra });
    openTargetScreen(getBannerTarget(banner));
  };

  if (!record && loading) return <View style={theme.TELESALE_BANNERS_DISPLAY_BLOCK_STYLE} />;
  if (!record?.length) return null;
  return (
    <View style={theme.TELESALE_BANNERS_DISPLAY_BLOCK_STYLE}>
      <Carousel
        interval={PAGE_INTERVAL_MS}
        style={theme.TELESALE_BANNERS_DISPLAY_ITEMS_BLOCK_STYLE}
        paginationStyle={theme.TELESALE_BANNERS_DISPLAY_ITEMS_PAGINATION_STYLE}
        dotStyle={theme.TELESALE_BANNERS_DISPLAY_ITEMS_DOT_STYLE}
        activeDotStyle={theme.TELESALE_BANNERS_DISPLAY_ITEMS_DOT_ACTIVE_STYLE}
      >
        {record.map((banner) => (
          <Touchable
            key={banner.id}
            accessibilityLabel={banner.title ?? undefined}
            style={theme.TELESALE_BANNERS_DISPLAY_ITEMS_ITEM_BLOCK_STYLE}
            onPress={() => onBannerPressed(banner)}
          >
            <BannerContent banner={banner} />
          </Touchable>
        ))}
      </Carousel>
    </View>
  );
}

function BannerContent({ banner }: { banner: Banner }) {
  const theme = useTheme();
  const width = useScreenWidth();
  if (banner.display === DomainConstants.BANNER_DISPLAY_TYPE_IMAGE) {
    return (
      <Image
        source={{ uri: banner.data }}
        resizeMode="cover"
        style={theme.TELESALE_BANNERS_DISPLAY_ITEMS_ITEM_IMAGE_STYLE}
      />
    );
  }
  if (banner.display === DomainConstants.BANNER_DISPLAY_TYPE_HTML) {
    // Links in the HTML are disabled, because a press opens the banner. The text does not grow with the device's text
    // size, because the height of the banner is fixed.
    const style = theme.TELESALE_BANNERS_DISPLAY_ITEMS_ITEM_HTML_STYLE;
    return (
      <View style={style} pointerEvents="none">
        <Html
          html={banner.data}
          contentWidth={width - 2 * style.paddingHorizontal}
          maxFontSizeMultiplier={1}
        />
      </View>
    );
  }
  return null;
}
