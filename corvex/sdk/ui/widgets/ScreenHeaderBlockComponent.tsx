import { useScreenTitle } from "kit/hooks/useScreenTitle";
import { Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { PictureButton } from "./PictureButton";

interface HeaderProps {
  title: string;
  onBackButtonPressed: () => void;
  /** Screens that hand something back have a button for it. */
  onDoneButtonPressed?: () => void;
}

interface Props extends HeaderProps {
  /** What the host wants of this screen; without a word, what it wants of all. */
  withHeader?: boolean;
}

export function ScreenHeaderBlockComponent({ withHeader, ...header }: Props) {
  const { defaultLayout } = useCorvexSdk();
  return (withHeader ?? defaultLayout.withHeader) ? <Header {...header} /> : null;
}

function Header({ title, onBackButtonPressed, onDoneButtonPressed }: HeaderProps) {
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
