/*
 * Renders the drawing tools as labelled icon buttons from one table, whose third column names the
 * prop that a press calls.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  onSettingButtonPressed: () => void;
  onUndoButtonPressed: () => void;
  onClearButtonPressed: () => void;
}

/**
 * `as const` keeps the third column as literal keys of `Props`, so `handlers[handler]` is checked
 * and a misspelt name does not compile. The image name is also the React key and must be unique
 * here.
 */
const buttons = [
  ["IMAGE_SETTING", "SPOKEN_PEN_TEXT", "onSettingButtonPressed"],
  ["IMAGE_UNDO", "SPOKEN_UNDO_TEXT", "onUndoButtonPressed"],
  ["IMAGE_ERASER", "SPOKEN_CLEAR_DRAWING_TEXT", "onClearButtonPressed"],
] as const;

export function SketchDrawingFooterBlockComponent(handlers: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <View style={CustomStyle.getStyle("SKETCH_DRAWING_FOOTER_BLOCK_STYLE")}>
      {buttons.map(([image, label, handler]) => (
        <Touchable
          key={image}
          style={CustomStyle.getStyle("SKETCH_DRAWING_FOOTER_BUTTON_BLOCK_STYLE")}
          accessibilityLabel={Language.getText(label)}
          onPress={handlers[handler]}
        >
          <Image
            source={CustomStyle.getImage(image)}
            style={CustomStyle.getStyle("SKETCH_DRAWING_FOOTER_BUTTON_IMAGE_STYLE")}
          />
        </Touchable>
      ))}
    </View>
  );
}
