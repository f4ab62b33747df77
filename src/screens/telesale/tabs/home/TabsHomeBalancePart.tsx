/*
 * Loads the user's amounts and experience points and shows them in one card, together with a link
 * to the withdraw history. The component formats each amount to a string, and an empty string
 * stands for a value that is not there yet, which makes the markup show a placeholder instead. Two
 * app events trigger a reload, so the card follows submitted calls and changes of the balance.
 * `BalanceLine` draws the two lines at the bottom with the same rule for empty values.
 */
import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { Image, Text, View } from "react-native";
import { getUserInfo } from "../../../../api/user";
import { useAppEvent } from "../../../../CoreInstances";
import { EventNames } from "../../../../constants/EventNames";
import { RouteNames } from "../../../../constants/RouteNames";
import { MoneyHelper } from "../../../../helpers/MoneyHelper";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import type { NameWith } from "../../../../themes/ThemeStyles";
import { useTheme } from "../../../../themes/useTheme";
import { useHomeRecord } from "./useHomeRecord";

/** The agent's money and experience points. */
export function TabsHomeBalancePart() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  // `user` is missing until a load has succeeded, so each use below has to cope with undefined.
  const {
    record: user,
    loading,
    reload,
  } = useHomeRecord(async (token) => {
    // Keeps just the four fields that the card shows, not the whole user.
    const { balance, balance2, withdrawn, exp } = (await getUserInfo(token)).user;
    return { balance, balance2, withdrawn, exp };
  });
  // Both events call the same `reload`. A submitted call and an explicit request to refresh the
  // balance lead to the same new request.
  useAppEvent(EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED, reload);
  useAppEvent(EventNames.EVENT_NAME_TELESALE_USER_BALANCE_SHOULD_REFRESH, reload);

  // The large amount is the sum of both balances, while the "available" line further down shows
  // `balance` alone. With a `balance` of 300000 and a `balance2` of 50000, the sum to format is
  // 350000 and the line below formats 300000. Without a user there is nothing to add, so the total
  // is the empty string that selects the placeholder.
  const total = user ? MoneyHelper.toString(user.balance + user.balance2) : "";
  const withdrawn = MoneyHelper.toString(user?.withdrawn);
  // While a request runs, the loading text takes precedence over the text for a missing value. The
  // caller uses the result only where the value itself is empty.
  const getPlaceholder = (text: string) => (loading ? texts.LOADING_TEXT : text);

  // The total changes its style along with its text, because the loading text and an amount share
  // one `FittedText`. The withdrawn amount is handled differently: its label stays visible, and
  // the empty text follows it without regard to `loading`. For the experience points, `?? ""`
  // keeps a missing user from becoming the text "undefined", whereas 0 points become "0", which is
  // not empty and is shown as a value.
  return (
    <View style={theme.TELESALE_TABS_HOME_BALANCE_BLOCK_STYLE}>
      <View style={theme.TELESALE_TABS_HOME_BALANCE_BACKGROUND_BLOCK_STYLE}>
        <Image
          source={theme.IMAGE_HOME_BALANCE_BACKGROUND}
          resizeMode="stretch"
          style={theme.TELESALE_TABS_HOME_BALANCE_BACKGROUND_IMAGE_STYLE}
        />
      </View>
      <View style={theme.TELESALE_TABS_HOME_BALANCE_CONTENT_BLOCK_STYLE}>
        <Text maxFontSizeMultiplier={1.3} style={theme.TELESALE_TABS_HOME_BALANCE_TITLE_TEXT_STYLE}>
          {texts.TELESALE_TABS_HOME_BLANCE_TITLE_TEXT}
        </Text>
        <View style={theme.TELESALE_TABS_HOME_BALANCE_LINE_BLOCK_STYLE}>
          <View style={theme.TELESALE_TABS_HOME_BALANCE_PRICE_TEXT_STYLE}>
            <FittedText
              maxFontSizeMultiplier={1.3}
              style={
                total
                  ? theme.TELESALE_TABS_HOME_BALANCE_AMOUNT_TEXT_STYLE
                  : theme.TELESALE_TABS_HOME_BALANCE_LOADING_TEXT_STYLE
              }
            >
              {total || getPlaceholder(texts.TELESALE_TABS_HOME_BLANCE_EMPTY_TEXT)}
            </FittedText>
          </View>
          <View style={theme.TELESALE_TABS_HOME_BALANCE_WITHDRAW_BLOCK_STYLE}>
            <Touchable
              hitSlop={10}
              style={theme.TELESALE_TABS_HOME_BALANCE_WITHDRAW_ACTION_BLOCK_STYLE}
              onPress={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_HISTORY)}
            >
              <Text maxFontSizeMultiplier={1.3} style={theme.TELESALE_TABS_HOME_BALANCE_WITHDRAW_TITLE_STYLE}>
                {texts.TELESALE_TABS_HOME_BLANCE_WITHDRAW_TEXT}
              </Text>
              <View style={theme.TELESALE_TABS_HOME_BALANCE_WITHDRAW_BUTTON_BLOCK_STYLE}>
                <Image
                  source={theme.IMAGE_RED_RIGHT_ARROW}
                  style={theme.TELESALE_TABS_HOME_BALANCE_WITHDRAW_BUTTON_IMAGE_STYLE}
                />
              </View>
            </Touchable>
            <Text maxFontSizeMultiplier={1.3} style={theme.TELESALE_TABS_HOME_BALANCE_WITHDRAWN_TEXT_STYLE}>
              {`${texts.TELESALE_TABS_HOME_BLANCE_WITHDRAWN_TEXT}: ${withdrawn}`}
              {withdrawn ? null : (
                <Text style={theme.TELESALE_TABS_HOME_BALANCE_WITHDRAWN_LOADING_STYLE}>
                  {texts.TELESALE_TABS_HOME_BLANCE_EMPTY_TEXT}
                </Text>
              )}
            </Text>
          </View>
        </View>
        <BalanceLine
          look="TELESALE_TABS_HOME_BALANCE_AVAILABLE"
          title={texts.TELESALE_TABS_HOME_BLANCE_AVAILABLE_TITLE_TEXT}
          value={MoneyHelper.toString(user?.balance)}
          placeholder={getPlaceholder(texts.TELESALE_TABS_HOME_BLANCE_AVAILABLE_EMPTY_TEXT)}
        />
        <BalanceLine
          look="TELESALE_TABS_HOME_BALANCE_EXP"
          title={texts.TELESALE_TABS_HOME_BLANCE_EXP_TITLE_TEXT}
          value={String(user?.exp ?? "")}
          placeholder={getPlaceholder(texts.TELESALE_TABS_HOME_BLANCE_EXP_EMPTY_TEXT)}
        />
      </View>
    </View>
  );
}

interface BalanceLineProps {
  /**
   * The part of the theme keys before `_TEXT_STYLE`, `_TEXT_VALUE_STYLE` and
   * `_TEXT_LOADING_STYLE`. All three styles must exist for it.
   */
  look: NameWith<"TEXT_LOADING_STYLE">;
  title: string;
  /**
   * Already formatted. It is a string so that a zero can be told apart from a missing value.
   */
  value: string;
  /** Shown while `value` is empty. */
  placeholder: string;
}

/**
 * Nests the value in the text of the title, so both flow as one line of text and the value only
 * overrides the style.
 */
function BalanceLine({ look, title, value, placeholder }: BalanceLineProps) {
  const theme = useTheme();
  return (
    <Text maxFontSizeMultiplier={1.3} style={theme[`${look}_TEXT_STYLE`]}>
      {`${title}: `}
      {value ? (
        <Text style={theme[`${look}_TEXT_VALUE_STYLE`]}>{value}</Text>
      ) : (
        <Text style={theme[`${look}_TEXT_LOADING_STYLE`]}>{placeholder}</Text>
      )}
    </Text>
  );
}
