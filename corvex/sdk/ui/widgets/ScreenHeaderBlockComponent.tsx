import { useScreenTitle } from "kit/hooks/useScreenTitle";
import { Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { PictureButton } from "./PictureButton";

interface Props {
  title: string;
  onBackButtonPressed: () => void;
  /** Screens that hand something back have a button for it. */
  onDoneButtonPressed?: () => void;
}

export function ScreenHeaderBlockComponent({ title, onBackButtonPressed, onDoneButtonPressed }: Props) {
  const { CustomStyle } = useCorvexSdk();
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
      <PictureButton
        image="IMAGE_BACK"
        label="SPOKEN_BACK_TEXT"
        blockStyle="SCREEN_HEADER_BACK_BUTTON_STYLE"
        imageStyle="SCREEN_HEADER_BACK_BUTTON_IMAGE_STYLE"
        onPress={onBackButtonPressed}
      />
      {onDoneButtonPressed ? (
        <PictureButton
          image="IMAGE_DONE"
          label="SPOKEN_DONE_TEXT"
          blockStyle="SCREEN_HEADER_DONE_BUTTON_STYLE"
          imageStyle="SCREEN_HEADER_DONE_BUTTON_IMAGE_STYLE"
          onPress={onDoneButtonPressed}
        />
      ) : null}
    </View>
  );
}
