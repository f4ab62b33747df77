/*
 * Holds the draft of a post, made of a text and pictures, and sends it to the service. The props
 * only supply the first values; after that the draft lives in local state, and the parent learns
 * merely whether there is one. After success the new post is announced as an event, the draft is
 * cleared, and the parent is called if the form is still open. The event does not depend on the
 * form, so a list can show the post even if the form was closed meanwhile.
 */
import { useAction } from "kit/hooks/useAction";
import { Touchable } from "kit/layers/Touchable";
import type { PictureSize } from "kit/platform/files/pickedFile";
import { pickPictures } from "kit/platform/files/pickMedia";
import { growingInput } from "kit/platform/input/growingInput";
import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { Image, Keyboard, Text, TextInput, View } from "react-native";
import { NewPosts } from "../core/NewPosts";
import type { FeedFields, NewFeed } from "../core/operations";
import type { FeedFile } from "../core/records";
import { useConnectedUser, useScreenWidth, useShowError, useTesselSdk } from "../useTesselSdk";
import { Avatar } from "./Avatar";
import { Pictures } from "./Pictures";

/**
 * The inherited fields are not shown in the form. They are sent along with the post unchanged.
 */
interface Props extends FeedFields {
  /**
   * Only the value at mount counts, here and for the pictures. A later change of these props does
   * not touch the draft.
   */
  content?: string;
  image?: (FeedFile & PictureSize)[];
  /** Runs when the post has been stored, unless the form was closed before. */
  onNewFeed: (feed: Pick<NewFeed, "feedkey" | "feeddata">) => void;
  /** Reports whether the form has a text or pictures, which would be lost if it closed. */
  onDraftChanged?: (hasDraft: boolean) => void;
}

/** No limits: pictures are not scaled down. */
const unlimitedSize = { width: Number.POSITIVE_INFINITY, height: Number.POSITIVE_INFINITY };

/** The form for a new post. */
export function NewFeedComponent(props: Props) {
  // What remains in "fields" goes into the request, so a new prop that is not meant for the
  // service must be named here.
  const {
    content: initialContent = "",
    image: initialImages = [],
    onNewFeed,
    onDraftChanged,
    ...fields
  } = props;
  const { EventEmitter, Language, TesselCore, Theme } = useTesselSdk();
  const showError = useShowError();
  const user = useConnectedUser();
  const width = useScreenWidth();
  const [content, setContent] = useState(initialContent);
  const [images, setImages] = useState(initialImages);
  // The function runs only on the first render, so the form keeps one instance for its lifetime,
  // and another attempt after a failure goes through the same one.
  const [newPosts] = useState(() => new NewPosts(TesselCore));
  // Starts as false and is set by the effect below. React may run an effect, its cleanup and the
  // effect again in development, and the flag is then true once more.
  const isMounted = useRef(false);

  // Always calls the latest callback, so the effect below need not depend on it. A parent that
  // passes a new function on each render thus causes no extra reports.
  const onChanged = useEffectEvent((hasDraft: boolean) => onDraftChanged?.(hasDraft));
  // Pictures alone count as a draft too, although they are not enough to share a post.
  const hasDraft = content !== "" || images.length > 0;
  // Reports once on mount and then only when the answer flips. Typing "ab" into an empty form
  // reports true once, not twice.
  useEffect(() => onChanged(hasDraft), [hasDraft]);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  const { run: pickImages } = useAction(
    async () => {
      const pickedFiles = await pickPictures(unlimitedSize);
      // The service's name for the MIME type is "type", so the field is renamed. The other fields
      // of the picked file, such as its size, stay for the preview.
      const addedImages = pickedFiles.map(({ mimeType, ...picture }) => ({ ...picture, type: mimeType }));
      // Adds to the pictures of that moment, not to those from before the picker opened. Two
      // pictures and three picked ones give five, with the new ones at the end.
      setImages((before) => [...before, ...addedImages]);
    },
    { onError: () => showError("NEW_FEED_GET_IMAGE_ERROR_TEXT") },
  );

  const { run: newFeed, running } = useAction(
    async () => {
      // Sends just these three fields. Whatever else the preview uses, such as the size, is left
      // out.
      const image = images.map(({ name, type, uri }) => ({ name, type, uri }));
      // Text and pictures come after the spread, so they win over a field of the same name. If
      // this throws, the lines below are skipped and the draft stays for another attempt.
      const post = await newPosts.create({ ...fields, content, image });
      EventEmitter.emit("EVENT_NAME_FEED_NEW", { FeedKey: post.feedkey, data: post.feeddata });
      // The draft is cleared before the parent is called, because the parent may close the form
      // and an unsent draft would count as lost.
      setContent("");
      setImages([]);
      if (isMounted.current) onNewFeed(post);
    },
    { onError: () => showError("NEW_FEED_ERROR_TEXT") },
  );

  // A text is required: without one an error is shown and nothing is sent, even if there are
  // pictures.
  const onShareButtonPressed = () => {
    Keyboard.dismiss();
    if (content) newFeed();
    else showError("NEW_FEED_CONTENT_EMPTY_ERROR_TEXT");
  };

  const placeholder = Language.getText("NEW_FEED_PLACEHOLDER_TEXT");
  // False while nothing is being sent, which React Native ignores in a list of styles.
  const disabledStyle = running && Theme.getStyle("DISABLED_STYLE");
  // A picture is removed by its position: cancelling position 1 of [a, b, c] leaves [a, c]. If the
  // same picture was added twice, only the chosen copy goes.
  return (
    <View style={Theme.getStyle("NEW_FEED_BLOCK_STYLE")}>
      <KeyboardScrollView
        style={Theme.getStyle("NEW_FEED_BLOCK_CONTENT_STYLE")}
        contentContainerStyle={Theme.getStyle("NEW_FEED_BLOCK_CONTENT_CONTAINER_STYLE")}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        bottomOffset={24}
      >
        <View style={Theme.getStyle("NEW_FEED_STATUS_BLOCK_STYLE")}>
          <Avatar user={user} style={Theme.getStyle("NEW_FEED_STATUS_AVATAR_STYLE")} />
          <TextInput
            {...Theme.getStyle("NEW_FEED_STATUS_PROPS_STYLE")}
            style={[Theme.getStyle("NEW_FEED_STATUS_INPUT_STYLE"), growingInput]}
            multiline
            value={content}
            editable={!running}
            placeholder={placeholder}
            accessibilityLabel={placeholder}
            onChangeText={setContent}
          />
        </View>
        <Pictures
          look="NEW_FEED_IMAGES"
          rowStyle={Theme.getStyle("NEW_FEED_IMAGES_ITEMS_CONTAINER_STYLE")}
          pictures={images}
          side={width}
          onImageCancelButtonPressed={(position) =>
            setImages(images.filter((_picture, index) => index !== position))
          }
        />
        <View style={Theme.getStyle("NEW_FEED_ACTIONS_BLOCK_STYLE")}>
          <Touchable
            style={[
              Theme.getStyle("NEW_FEED_ACTIONS_BUTTON_BLOCK_STYLE"),
              Theme.getStyle("NEW_FEED_ACTIONS_BUTTON_FIRST_STYLE"),
              disabledStyle,
            ]}
            disabled={running}
            onPress={pickImages}
          >
            <Image
              source={Theme.getImage("IMAGE_IMAGE")}
              style={Theme.getStyle("NEW_FEED_ACTIONS_BUTTON_IMAGE_STYLE")}
            />
            <Text style={Theme.getStyle("NEW_FEED_ACTIONS_BUTTON_TEXT_STYLE")}>
              {Language.getText(
                images.length ? "NEW_FEED_ADD_IMAGE_BUTTON_TITLE_TEXT" : "NEW_FEED_IMAGE_BUTTON_TITLE_TEXT",
              )}
            </Text>
          </Touchable>
        </View>
        <Touchable
          style={[Theme.getStyle("NEW_FEED_SHARE_BUTTON_BLOCK_STYLE"), disabledStyle]}
          disabled={running}
          onPress={onShareButtonPressed}
        >
          <Text style={Theme.getStyle("NEW_FEED_SHARE_BUTTON_TEXT_STYLE")}>
            {Language.getText("NEW_FEED_SHARE_BUTTON_TITLE_TEXT")}
          </Text>
        </Touchable>
      </KeyboardScrollView>
    </View>
  );
}
