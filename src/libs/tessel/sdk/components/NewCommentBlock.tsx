/*
 * Holds the draft of a comment, with a row of emojis that can be opened above the input, and sends
 * it to the service. After success the answer goes out as an event, the draft is cleared and the
 * parent is told, in that order. If no response came, the post's comments are fetched to see
 * whether the comment was stored after all, which avoids sending it twice. While a comment is
 * being sent, the input, the emojis and the send button are disabled, so the text cannot change
 * before it is cleared.
 */
import { useAction } from "kit/hooks/useAction";
import { Touchable } from "kit/layers/Touchable";
import { growingInput } from "kit/platform/input/growingInput";
import { keepFocusProps } from "kit/platform/input/keepFocusProps";
import { ignoreDoublePress } from "kit/platform/input/pressFilter";
import { useKeyboardShown } from "kit/platform/input/useKeyboardShown";
import { type Ref, useState } from "react";
import { Image, Keyboard, ScrollView, Text, TextInput, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { FeedComments } from "../core/records";
import { type TesselFailure, TesselReturnCodes } from "../core/TesselReturnCodes";
import { useShowError, useTesselSdk } from "../useTesselSdk";

/**
 * Each emoji is also the React key of its button, so the list must not contain duplicates.
 */
const emojis = ["👍", "❤️", "😂", "😍", "🎉", "👏", "💪", "🙏", "😮", "😢", "🔥", "☕"];

interface Props {
  /** False hides the input, which keeps its text. */
  show: boolean;
  feedkey: string;
  /** The comments that are shown below the post. */
  comments: FeedComments;
  inputRef: Ref<TextInput>;
  /** Runs when the comment has been stored. */
  onCommented: () => void;
}

/** The input for a new comment. */
export function NewCommentBlock({ show, feedkey, comments, inputRef, onCommented }: Props) {
  const { EventEmitter, Language, TesselCore, Theme } = useTesselSdk();
  const showError = useShowError();
  const { bottom } = useSafeAreaInsets();
  const isAboveKeyboard = useKeyboardShown();
  const [newCommentText, setNewCommentText] = useState("");
  const [showsEmojis, setShowsEmojis] = useState(false);
  // Only switches the highlight of the group around the input.
  const [isFocused, setFocused] = useState(false);

  /**
   * Without a response, the comment may have been stored all the same. Looks for it among the post's comments, and
   * rethrows the error if it is not there.
   */
  const findStoredComment = async (error: TesselFailure) => {
    // Any other code is passed on at once, since only a missing response leaves the outcome open.
    if (error.code !== TesselReturnCodes.RETURN_CODE_ERROR_HTTP_REQUEST) throw error;
    // If this request fails too, its own error leaves the function and the user sees the same
    // error message.
    const { Comments } = (await TesselCore.feedGetComments({ feedkey })).data;
    const ownUserId = TesselCore.connectedUser?.UserID;
    // Looks for a comment that was not shown before and is the user's own. With a and b on screen
    // and a, b and c in the answer, only c is checked. IDs are compared as strings, so 7 and "7"
    // match. If the user's ID is unknown, the text is compared instead.
    const isStored = Object.entries(Comments).some(
      ([key, { UserID, Comment }]) =>
        !(key in comments) && (ownUserId ? String(UserID) === String(ownUserId) : Comment === newCommentText),
    );
    if (!isStored) throw error;
    // Has the same shape as the answer to a new comment, so the code after the request need not
    // know which way it came. The count is taken from the fetched comments: three entries give 3.
    return { data: { Comments, CommentCount: Object.keys(Comments).length } };
  };

  const { run: newComment, running } = useAction(
    async () => {
      const comment = { feedkey, comment: newCommentText };
      // The catch either replaces the failure with the comments that were found or throws again,
      // so the lines below run only for a stored comment.
      const { data } = await TesselCore.feedComment(comment).catch(findStoredComment);
      EventEmitter.emit("EVENT_NAME_FEED_COMMENT_NEW", { FeedKey: feedkey, data });
      // Cleared only now, so that after a failure the text is still there for another attempt.
      setNewCommentText("");
      // The input is empty now, so the second press of a double press would show an error.
      ignoreDoublePress();
      onCommented();
    },
    { onError: () => showError("NEW_COMMENT_ERROR_TEXT") },
  );

  // Closes the keyboard in both cases, then sends the text or, if it is empty, shows an error
  // without a request.
  const onSubmitNewCommentButtonPressed = () => {
    Keyboard.dismiss();
    if (newCommentText) newComment();
    else showError("NEW_COMMENT_EMPTY_ERROR_TEXT");
  };

  // Its vertical padding is also the minimum for the bottom padding below. With a bottom inset of
  // 34 and a padding of 8, the bottom gets 34; with an inset of 0 it gets 8. Above the keyboard
  // the inset is left out, because the keyboard covers that edge.
  const style = Theme.getStyle("FEED_DETAILS_ADD_COMMENT_BLOCK_STYLE");
  const placeholder = Language.getText("FEED_DETAILS_ADD_COMMENT_PLACEHOLDER_TEXT");
  // The hidden style comes last so that it wins over the others. An emoji is added with an update
  // function, so two quick presses add both, always at the end of the text and not at the cursor.
  return (
    <View
      style={[
        style,
        !isAboveKeyboard && { paddingBottom: Math.max(bottom, style.paddingVertical) },
        !show && Theme.getStyle("HIDDEN_STYLE"),
      ]}
    >
      {showsEmojis ? (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="always"
          style={Theme.getStyle("FEED_DETAILS_ADD_COMMENT_EMOJIS_BLOCK_STYLE")}
        >
          {emojis.map((emoji) => (
            <Touchable
              key={emoji}
              {...keepFocusProps}
              style={Theme.getStyle("FEED_DETAILS_ADD_COMMENT_EMOJI_BLOCK_STYLE")}
              disabled={running}
              onPress={() => setNewCommentText((text) => text + emoji)}
            >
              <Text style={Theme.getStyle("FEED_DETAILS_ADD_COMMENT_EMOJI_TEXT_STYLE")}>{emoji}</Text>
            </Touchable>
          ))}
        </ScrollView>
      ) : null}
      <View
        style={[
          Theme.getStyle("FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_BLOCK_STYLE"),
          isFocused && Theme.getStyle("FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_FOCUSED_STYLE"),
        ]}
      >
        <Touchable
          {...keepFocusProps}
          style={Theme.getStyle("FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_EMOJI_BUTTON_BLOCK_STYLE")}
          hitSlop={9}
          accessibilityLabel={Language.getText("SPOKEN_EMOJI_TEXT")}
          accessibilityState={{ expanded: showsEmojis }}
          onPress={() => setShowsEmojis(!showsEmojis)}
        >
          <Image
            source={Theme.getImage("IMAGE_EMOJI")}
            style={Theme.getStyle("FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_EMOJI_BUTTON_IMAGE_STYLE")}
          />
        </Touchable>
        <TextInput
          ref={inputRef}
          {...Theme.getStyle("FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_INPUT_PROPS_STYLE")}
          style={[Theme.getStyle("FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_INPUT_STYLE"), growingInput]}
          multiline
          numberOfLines={1}
          autoCapitalize="none"
          value={newCommentText}
          editable={!running}
          placeholder={placeholder}
          accessibilityLabel={placeholder}
          onChangeText={setNewCommentText}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
        />
        <Touchable
          style={[
            Theme.getStyle("FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_SEND_BUTTON_BLOCK_STYLE"),
            running && Theme.getStyle("DISABLED_STYLE"),
          ]}
          hitSlop={9}
          accessibilityLabel={Language.getText("SPOKEN_SEND_TEXT")}
          disabled={running}
          onPress={onSubmitNewCommentButtonPressed}
        >
          <Image
            source={Theme.getImage("IMAGE_SEND")}
            style={Theme.getStyle("FEED_DETAILS_ADD_COMMENT_INPUT_GROUP_SEND_BUTTON_IMAGE_STYLE")}
          />
        </Touchable>
      </View>
    </View>
  );
}
