/*
 * Chooses between a loading, an empty and an error message, and draws it in the middle of the
 * space that posts would fill. The choice is made in the exported component, while an inner one
 * only draws the text it is given. Both the retry button and the pull gesture call the parent's
 * refresh function.
 */
import { useRetryWhenOnline } from "kit/hooks/useRetryWhenOnline";
import { Touchable } from "kit/layers/Touchable";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { ScrollView, Text, View } from "react-native";
import type { TextKey } from "../languages/Language";
import type { NameWith } from "../themes/Theme";
import { useTesselSdk } from "../useTesselSdk";

interface LoadingProps {
  /**
   * The start of the name of the outer block's style, so each screen can have its own.
   */
  look: NameWith<"LOADING_BLOCK_STYLE">;
}

interface Props extends LoadingProps {
  isLoading: boolean;
  /** The last request failed. */
  hasFailed: boolean;
  /**
   * Shown when the request succeeded but brought nothing.
   */
  emptyText: TextKey;
  onRefresh: () => void;
}

/**
 * Shown instead of posts: a loading message, an empty message, or an error with a button to retry. If the device is
 * offline, it shows the loading message and retries when the network is back.
 */
export function MiddleTextComponent({ look, isLoading, hasFailed, emptyText, onRefresh }: Props) {
  // Called before the early return, because React needs the same hooks in the same order on every
  // render.
  const willRetry = useRetryWhenOnline(hasFailed, onRefresh);
  if (isLoading || willRetry) return <LoadingComponent look={look} />;
  // A failure gives the error text with a button. An empty result has no button, but can still be
  // pulled down to refresh.
  return (
    <MiddleText
      look={look}
      text={hasFailed ? "LOADING_ERROR_TEXT" : emptyText}
      buttonText={hasFailed ? "TRY_AGAIN_BUTTON_TITLE_TEXT" : undefined}
      onRefresh={onRefresh}
    />
  );
}

/**
 * Passes no refresh function, so the loading message cannot be pulled to start a second request.
 */
export const LoadingComponent = ({ look }: LoadingProps) => <MiddleText look={look} text="LOADING_TEXT" />;

interface TextProps extends LoadingProps {
  text: TextKey;
  /**
   * The button appears only with this text and calls onRefresh, so the two belong together.
   */
  buttonText?: TextKey;
  onRefresh?: () => void;
}

/**
 * The text sits in a scroll view, although it is short, because the pull gesture needs one. The
 * indicator is not kept spinning, as progress is shown by the loading message.
 */
function MiddleText({ look, text, buttonText, onRefresh }: TextProps) {
  const { Language, Theme } = useTesselSdk();
  return (
    <View style={Theme.getStyle(`${look}_LOADING_BLOCK_STYLE`)}>
      <ScrollView
        style={Theme.getStyle("COMMON_MIDDLE_TEXT_STYLE")}
        contentContainerStyle={Theme.getStyle("COMMON_MIDDLE_TEXT_CONTENT_STYLE")}
        showsVerticalScrollIndicator={false}
        refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
      >
        <Text style={Theme.getStyle("COMMON_MIDDLE_TEXT_TEXT_STYLE")}>{Language.getText(text)}</Text>
        {buttonText ? (
          <Touchable style={Theme.getStyle("COMMON_MIDDLE_TEXT_BUTTON_BLOCK_STYLE")} onPress={onRefresh}>
            <Text style={Theme.getStyle("COMMON_MIDDLE_TEXT_BUTTON_TEXT_STYLE")}>
              {Language.getText(buttonText)}
            </Text>
          </Touchable>
        ) : null}
      </ScrollView>
    </View>
  );
}
