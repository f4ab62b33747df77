/*
 * Shows the pen colours as radio buttons and the pen width as a slider, and reports each selection
 * to the parent. Both start from the initial props. After that, the marked colour lives in local
 * state while the parent updates its own pen through the callbacks. The drawing screen unmounts
 * these settings to hide them, so they read the current pen again when they reopen.
 */
import { Touchable } from "kit/layers/Touchable";
import { colors as tokens } from "kit/look/tokens";
import { Slider } from "kit/platform/input/Slider";
import { useState } from "react";
import { View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { palette } from "../widgets/palette";

interface Props {
  initialColor: string;
  initialSize: number;
  onColorSelected: (color: string) => void;
  onSizeSelected: (size: number) => void;
}

/**
 * The position gives the spoken number: "#000" is colour 1 and palette[0] is colour 2. The string
 * is also the React key, so the palette must not repeat a colour or contain "#000".
 */
const colors = ["#000", ...palette];

/** The settings for the colour and the width of the pen. */
export function SketchDrawingSettingBlockComponent({
  initialColor,
  initialSize,
  onColorSelected,
  onSizeSelected,
}: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  // The prop is read on mount only, so `onColorPressed` must set this state as well as tell the
  // parent.
  const [color, setColor] = useState(initialColor);

  const onColorPressed = (pressed: string) => {
    setColor(pressed);
    onColorSelected(pressed);
  };

  return (
    <View style={CustomStyle.getStyle("SKETCH_DRAWING_SETTING_BLOCK_STYLE")}>
      <View style={CustomStyle.getStyle("SKETCH_DRAWING_SETTING_COLORS_BLOCK_STYLE")}>
        {colors.map((backgroundColor, index) => (
          <Touchable
            key={backgroundColor}
            style={CustomStyle.getStyle("SKETCH_DRAWING_SETTING_COLOR_BLOCK_STYLE")}
            accessibilityRole="radio"
            accessibilityLabel={`${Language.getText("SPOKEN_PEN_COLOR_TEXT")} ${index + 1}`}
            accessibilityState={{ checked: backgroundColor === color }}
            onPress={() => onColorPressed(backgroundColor)}
          >
            <View
              style={[
                CustomStyle.getStyle("SKETCH_DRAWING_SETTING_COLOR_STYLE"),
                backgroundColor === color &&
                  CustomStyle.getStyle("SKETCH_DRAWING_SETTING_COLOR_SELECTED_STYLE"),
                { backgroundColor },
              ]}
            />
          </Touchable>
        ))}
      </View>
      <View style={CustomStyle.getStyle("SKETCH_DRAWING_SETTING_SIZE_BLOCK_STYLE")}>
        <Slider
          initialValue={initialSize}
          minimum={1}
          maximum={15}
          color={tokens.text}
          label={Language.getText("SPOKEN_PEN_WIDTH_TEXT")}
          onSelected={onSizeSelected}
        />
      </View>
    </View>
  );
}
