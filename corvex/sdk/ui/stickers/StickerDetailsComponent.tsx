/*
 * Presents one pack with its covers and an action that depends on state kept elsewhere: the ids of
 * the downloaded packs and the shared stickerDownloads. Pressing download hands the pack to
 * stickerDownloads, whose snapshots drive the progress lines while the press handler waits for the
 * outcome. Success is announced with an event, and failures are shown as errors. Since the
 * component does not hold the progress, a screen reopened during a download picks it up where it
 * stands.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { maxScreenWidth } from "kit/look/tokens";
import { loadPictureSize } from "kit/platform/files/loadPictureSize";
import type { PictureSize } from "kit/platform/files/pickedFile";
import { useState } from "react";
import { Image, ScrollView, Text, useWindowDimensions, View } from "react-native";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk, useReload } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { RemoteImage } from "../widgets/RemoteImage";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { useAlerts } from "../widgets/useAlerts";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { type StickerDownload, stickerDownloads } from "./StickerDownloads";
import { useDownloadedPackIds } from "./useStickerPacks";
import { useStickerRemoval } from "./useStickerRemoval";

/** The screen of a sticker pack, with a button to download or remove it. */
export function StickerDetailsComponent(props: ScreenProps<"StickerDetailsComponent">) {
  const { CustomStyle, EventEmitter, Language } = useCorvexSdk();
  const { sticker } = props;
  const { catId, name, urls } = sticker;
  const { showError, confirm } = useAlerts();
  const onRemoveButtonPressed = useStickerRemoval(
    "STICKER_DETAILS_REMOVE_CONFIRM_TEXT",
    "STICKER_DETAILS_REMOVE_ERROR_TEXT",
  );
  const isDownloaded = useDownloadedPackIds().includes(catId);
  // Undefined unless this pack is being downloaded or unpacked, which is what the layout tests
  // below.
  const progress = useSnapshot(stickerDownloads, ({ running }) => running.get(catId));
  useHardwareBack(props);

  // A stopped download passes through without a message, as the user asked for it. The function
  // goes on after the screen has closed, so the event is emitted then too.
  const onDownloadButtonPressed = async () => {
    const outcome = await stickerDownloads.start(sticker);
    if (outcome === "not downloaded") showError("STICKER_DETAILS_DOWNLOAD_ERROR_TEXT");
    if (outcome === "not extracted") showError("STICKER_DETAILS_EXTRACT_ERROR_TEXT");
    if (outcome === "done") {
      EventEmitter.emit("EVENT_NAME_ON_STICKER_PACKET_DOWNLOAD_STATUS_CHANGED", {
        error: null,
        result: { catId, downloaded: true },
      });
    }
  };

  // The download continues while the question is open. If it reaches unpacking before the answer,
  // stop finds no controller and does nothing.
  const onStopButtonPressed = () =>
    confirm("STICKER_DETAILS_STOP_DOWNLOAD_CONFIRM_TEXT", () => stickerDownloads.stop(catId));

  // The const assertions keep each array a tuple, so image, label and handler come out with their
  // own types and not as one union.
  const [image, label, onPress] = isDownloaded
    ? (["IMAGE_TRASH", "SPOKEN_REMOVE_TEXT", () => onRemoveButtonPressed(catId)] as const)
    : (["IMAGE_DOWNLOAD", "SPOKEN_DOWNLOAD_TEXT", onDownloadButtonPressed] as const);
  // Progress takes the place of the download or remove button, so the pack cannot be started again
  // from here while it is running. The cross shows only while the downloaded fraction is below 1,
  // because the unpacking that follows cannot be stopped.
  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={Language.getText("STICKER_DETAILS_HEADER_TITLE_TEXT")}
        onBackButtonPressed={props.onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        <View style={CustomStyle.getStyle("STICKER_DETAILS_MAIN_BLOCK_STYLE")}>
          <View style={CustomStyle.getStyle("STICKER_DETAILS_LEFT_CONTENT_STYLE")}>
            <RemoteImage
              source={{ uri: urls.miniCover }}
              resizeMode="contain"
              style={CustomStyle.getStyle("STICKER_DETAILS_MINI_COVER_IMAGE")}
            />
          </View>
          <View style={CustomStyle.getStyle("STICKER_DETAILS_CONTENT_STYLE")}>
            <Text style={CustomStyle.getStyle("STICKER_DETAILS_NAME_TEXT_STYLE")}>{name}</Text>
            {progress ? <Progress {...progress} /> : null}
          </View>
          {progress ? null : (
            <Touchable
              style={CustomStyle.getStyle("STICKER_DETAILS_ACTION_BUTTON_STYLE")}
              accessibilityLabel={Language.getText(label)}
              onPress={onPress}
            >
              <Image
                source={CustomStyle.getImage(image)}
                style={CustomStyle.getStyle("STICKER_DETAILS_ACTION_BUTTON_IMAGE_STYLE")}
              />
            </Touchable>
          )}
          {progress && progress.downloaded < 1 ? (
            <Touchable
              style={CustomStyle.getStyle("STICKER_DETAILS_DOWNLOAD_STOP_BUTTON_BLOCK_STYLE")}
              accessibilityLabel={Language.getText("SPOKEN_STOP_DOWNLOAD_TEXT")}
              onPress={onStopButtonPressed}
            >
              <Text style={CustomStyle.getStyle("STICKER_DETAILS_DOWNLOAD_STOP_BUTTON_TEXT_STYLE")}>×</Text>
            </Touchable>
          ) : null}
        </View>
        <ScrollView
          style={CustomStyle.getStyle("STICKER_DETAILS_FULL_COVER_BLOCK_STYLE")}
          contentContainerStyle={CustomStyle.getStyle("STICKER_DETAILS_FULL_COVER_CONTAINER_BLOCK_STYLE")}
        >
          <FullCover uri={urls.fullCover} />
        </ScrollView>
        <ConnectionBlockComponent />
      </ScreenBodyBlockComponent>
    </ScreenBlockComponent>
  );
}

/**
 * Draws one line for downloading and one for unpacking. The first is full before the second starts
 * to grow, and the title changes at that point.
 */
function Progress({ downloaded, extracted }: StickerDownload) {
  const { CustomStyle, Language } = useCorvexSdk();
  // Rounds to whole percents: 0.456 gives "46%". The const assertion keeps the percentage type
  // that React Native's width accepts, which a plain string is not.
  const toWidth = (part: number) => ({ width: `${Math.round(part * 100)}%` }) as const;
  return (
    <View style={CustomStyle.getStyle("STICKER_DETAILS_DOWNLOAD_BLOCK_STYLE")}>
      <View style={CustomStyle.getStyle("STICKER_DETAILS_DOWNLOAD_LINES_BLOCK_STYLE")}>
        <View style={CustomStyle.getStyle("STICKER_DETAILS_DOWNLOAD_LENGTH_LINE_STYLE")} />
        <View
          style={[
            CustomStyle.getStyle("STICKER_DETAILS_DOWNLOAD_DOWNLOADED_LINE_STYLE"),
            toWidth(downloaded),
          ]}
        />
        <View
          style={[CustomStyle.getStyle("STICKER_DETAILS_DOWNLOAD_EXTRACTING_LINE_STYLE"), toWidth(extracted)]}
        />
      </View>
      <Text style={CustomStyle.getStyle("STICKER_DETAILS_DOWNLOAD_TITLE_TEXT_STYLE")}>
        {Language.getText(
          downloaded < 1 ? "STICKER_DETAILS_DOWNLOAING_TITLE_TEXT" : "STICKER_DETAILS_EXTRACTING_TITLE_TEXT",
        )}
      </Text>
    </View>
  );
}

/** The large picture of a pack in its original size, scaled down if it is wider than the screen. */
function FullCover({ uri }: { uri: string }) {
  const { FileConverter } = useCorvexSdk();
  const [size, setSize] = useState<PictureSize | null>(null);
  // A window 390 wide, if that is within the maximum, leaves 360 for the picture.
  const width = Math.min(useWindowDimensions().width, maxScreenWidth) - 30;
  // The check spares a picture that has already been measured from being loaded again when this
  // runs once more.
  useReload(() => {
    if (!size) loadPictureSize(uri).then(setSize);
  });
  // Nothing is drawn before the size is known, since the style is computed from it. A picture that
  // cannot be measured leaves the area empty.
  if (!size) return null;
  // The infinite height leaves the width as the only limit; a tall picture can be scrolled.
  const box = { width, height: Number.POSITIVE_INFINITY };
  return <Image source={{ uri }} style={FileConverter.ajustImageSizes(size, box)} />;
}
