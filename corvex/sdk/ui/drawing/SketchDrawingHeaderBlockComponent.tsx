/*
 * Combines the shared screen header with a Done button and passes both presses to the handlers of
 * the parent, without any state of its own.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";

interface Props {
  onBackButtonPressed: () => void;
  onDoneButtonPressed: () => void;
}

/**
 * Done is a sibling rendered after the header, so by default it lies on top where the two overlap.
 */
export function SketchDrawingHeaderBlockComponent({ onBackButtonPressed, onDoneButtonPressed }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <View>
      <ScreenHeaderBlockComponent
        title={Language.getText("SKETCH_DRAWING_HEADER_TITLE_TEXT")}
        onBackButtonPressed={onBackButtonPressed}
      />
      <Touchable
        style={CustomStyle.getStyle("SKETCH_DRAWING_DONE_BUTTON_STYLE")}
        accessibilityLabel={Language.getText("SPOKEN_DONE_TEXT")}
        onPress={onDoneButtonPressed}
      >
        <Image
          source={CustomStyle.getImage("IMAGE_DONE")}
          style={CustomStyle.getStyle("SKETCH_DRAWING_DONE_IMAGE_STYLE")}
        />
      </Touchable>
    </View>
  );
}
