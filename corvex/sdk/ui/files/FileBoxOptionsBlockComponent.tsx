/*
 * Turns a constant table into buttons, each with an image and a text, inside the shared frame with
 * the close button. The table names a prop for each button, and the component looks up the handler
 * under that name when it renders. It holds no state and neither picks nor sends anything itself:
 * a press goes straight to a callback of the parent.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { FileBoxContentBlockComponent } from "./FileBoxContentBlockComponent";

interface Props {
  onCloseButtonPressed: () => void;
  onFileBoxOptionGalleryButtonPressed: () => void;
  onFileBoxOptionCameraButtonPressed: () => void;
  onFileBoxOptionFileButtonPressed: () => void;
  onFileBoxOptionLocationButtonPressed: () => void;
  onFileBoxOptionVoiceButtonPressed: () => void;
  onFileBoxOptionDrawingButtonPressed: () => void;
}

/**
 * Each entry holds an image key, a text key and the name of the prop to call. `as const` keeps the
 * literal types, so a name that is not a handler in `Props` fails to compile where
 * `handlers[handler]` is read. The order here is the order of the buttons, and the image key
 * doubles as the React key, so it must stay unique.
 */
const options = [
  ["IMAGE_GALLERY", "CHAT_INPUT_FILE_OPTION_GALLERY_TEXT", "onFileBoxOptionGalleryButtonPressed"],
  ["IMAGE_CAMERA", "CHAT_INPUT_FILE_OPTION_CAMERA_TEXT", "onFileBoxOptionCameraButtonPressed"],
  ["IMAGE_FILE", "CHAT_INPUT_FILE_OPTION_FILE_TEXT", "onFileBoxOptionFileButtonPressed"],
  ["IMAGE_LOCATION", "CHAT_INPUT_FILE_OPTION_LOCATION_TEXT", "onFileBoxOptionLocationButtonPressed"],
  ["IMAGE_VOICE", "CHAT_INPUT_FILE_OPTION_VOICE_TEXT", "onFileBoxOptionVoiceButtonPressed"],
  ["IMAGE_DRAWING", "CHAT_INPUT_FILE_OPTION_DRAWING_TEXT", "onFileBoxOptionDrawingButtonPressed"],
] as const;

/** The buttons for everything that can be sent except texts and stickers. */
export function FileBoxOptionsBlockComponent({ onCloseButtonPressed, ...handlers }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <FileBoxContentBlockComponent onCloseButtonPressed={onCloseButtonPressed}>
      <View style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_OPTIONS_BLOCK_STYLE")}>
        {options.map(([image, text, handler]) => (
          <Touchable
            key={image}
            style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_OPTION_BUTTON_BLOCK_STYLE")}
            onPress={handlers[handler]}
          >
            <View style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_OPTION_IMAGE_BLOCK_STYLE")}>
              <Image
                source={CustomStyle.getImage(image)}
                style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_OPTION_IMAGE_STYLE")}
              />
            </View>
            <Text
              maxFontSizeMultiplier={1.3}
              style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_OPTION_TEXT_BLOCK_STYLE")}
            >
              {Language.getText(text)}
            </Text>
          </Touchable>
        ))}
      </View>
    </FileBoxContentBlockComponent>
  );
}
