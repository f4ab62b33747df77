/*
 * Draws a two-step dialog in which a single piece of state, the step, picks the title, the body
 * and what a dismissal does. Step 1 lists the videos, and a press hands a player to the fullscreen
 * content hook; step 2 shows the closing text with a button that calls close. The step moves from
 * 1 to 2 and not back. The dialog doesn't remove itself: that is up to the caller's close.
 */
import { Dialog } from "kit/layers/Dialog";
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { ScrollView, Text, View } from "react-native";
import { Config } from "../Config";
import { useFullscreenContent } from "../common/hooks/useFullscreenContent";
import { VideoPlayerModal } from "../common/VideoPlayerModal";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";

/**
 * Read once, when the module loads, so a later change of the links in Config isn't seen here.
 */
const { USER_GUIDE_USER_MANUAL_VIDEO, USER_GUIDE_JOB_SUBSCRIBLE_VIDEO, USER_GUIDE_JOB_CALL_VIDEO } =
  Config.EXTERNAL_LINKS;

/** Welcomes a new agent in two steps: first the guide videos, then a closing message. */
export function UserGuide({ close }: { close: () => void }) {
  const theme = useTheme();
  const texts = useTexts();
  const showContent = useFullscreenContent();
  // Nothing stores the step, so each new mount starts with the videos again.
  const [step, setStep] = useState<1 | 2>(1);

  // Shared by the next button and by a dismissal of step 1, so both ways out of the videos lead
  // past the closing message.
  const onShouldNext = () => setStep(2);
  // Pairs of a title and an address. The address is also the React key below, so no two videos may
  // share one.
  const videos = [
    [texts.USER_GUIDE_USER_MANUAL_TITLE_TEXT, USER_GUIDE_USER_MANUAL_VIDEO],
    [texts.USER_GUIDE_JOB_SUBSCRIBLE_TITLE_TEXT, USER_GUIDE_JOB_SUBSCRIBLE_VIDEO],
    [texts.USER_GUIDE_JOB_CALL_TITLE_TEXT, USER_GUIDE_JOB_CALL_VIDEO],
  ] as const;

  // The dismissal handler is chosen anew at each render: the first back press calls onShouldNext,
  // and the second, now at step 2, calls close. The player's cancel goes to closeVideo instead, so
  // it leaves the step as it is.
  return (
    <Dialog
      layerStyle={theme.USER_GUIDE_BLOCK_STYLE}
      cardStyle={theme.USER_GUIDE_CONTENT_BLOCK_STYLE}
      onDismissed={step === 1 ? onShouldNext : close}
    >
      <View style={theme.USER_GUIDE_CONTENT_HEADER_BLOCK_STYLE}>
        <Text style={theme.USER_GUIDE_CONTENT_HEADER_TITLE_TEXT_STYLE}>
          {step === 1 ? texts.USER_GUIDE_TITLE_1_TEXT : texts.USER_GUIDE_TITLE_2_TEXT}
        </Text>
      </View>
      <ScrollView contentContainerStyle={theme.USER_GUIDE_CONTENT_BODY_BLOCK_STYLE}>
        {step === 1 ? (
          <>
            <Text style={theme.USER_GUIDE_CONTENT_HOOK_TEXT_STYLE}>{texts.USER_GUIDE_HOOK_TEXT}</Text>
            {videos.map(([title, uri]) => (
              <Touchable
                key={uri}
                style={theme.USER_GUIDE_CONTENT_BUTTON_BLOCK_STYLE}
                onPress={() =>
                  showContent((closeVideo) => (
                    <VideoPlayerModal
                      look="USER_GUIDE_VIDEO"
                      videoSource={{ uri }}
                      onCancelled={closeVideo}
                    />
                  ))
                }
              >
                <Text style={theme.USER_GUIDE_CONTENT_BUTTON_TEXT_STYLE}>{title}</Text>
              </Touchable>
            ))}
            <Touchable style={theme.USER_GUIDE_CONTENT_NEXT_BUTTON_BLOCK_STYLE} onPress={onShouldNext}>
              <Text style={theme.USER_GUIDE_CONTENT_NEXT_BUTTON_TEXT_STYLE}>
                {texts.USER_GUIDE_NEXT_TITLE_TEXT}
              </Text>
            </Touchable>
          </>
        ) : (
          <>
            <Text style={theme.USER_GUIDE_CONTENT_CONFIRM_TEXT_STYLE}>{texts.USER_GUIDE_CONFIRM_TEXT}</Text>
            <Touchable style={theme.USER_GUIDE_CONTENT_CANCEL_BUTTON_BLOCK_STYLE} onPress={close}>
              <Text style={theme.USER_GUIDE_CONTENT_CANCEL_BUTTON_TEXT_STYLE}>
                {texts.USER_GUIDE_CANCEL_TITLE_TEXT}
              </Text>
            </Touchable>
            <Text style={theme.USER_GUIDE_CONTENT_NOTE_TEXT_STYLE}>{texts.USER_GUIDE_NOTE_TEXT}</Text>
          </>
        )}
      </ScrollView>
    </Dialog>
  );
}
