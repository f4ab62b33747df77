import { useScreenTitle } from "kit/hooks/useScreenTitle";
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  title: string;
  onBackButtonPressed: () => void;
}

export function ScreenHeaderBlockComponent({ title, onBackButtonPressed }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <View style={CustomStyle.getStyle("SCREEN_HEADER_BLOCK_STYLE")}>
      <Text
        ref={useScreenTitle()}
        accessibilityRole="header"
        numberOfLines={1}
        maxFontSizeMultiplier={1.3}
        style={CustomStyle.getStyle("SCREEN_HEADER_TITLE_TEXT_STYLE")}
      >
        {title}
      </Text>
      <Touchable
        style={CustomStyle.getStyle("SCREEN_HEADER_BACK_BUTTON_STYLE")}
        accessibilityLabel={Language.getText("SPOKEN_BACK_TEXT")}
        onPress={onBackButtonPressed}
      >
        <Image
          source={CustomStyle.getImage("IMAGE_BACK")}
          style={CustomStyle.getStyle("SCREEN_HEADER_BACK_BUTTON_IMAGE_STYLE")}
        />
      </Touchable>
    </View>
  );
}
