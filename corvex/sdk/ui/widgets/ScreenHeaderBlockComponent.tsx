/*
 * Draws a screen's title, back button and, for looks that support it, a done button. The exported
 * component decides whether there is a header at all, and the inner one calls the title hook, so
 * that hook runs only while a header is shown. The look is the prefix of the style keys: "SCREEN"
 * gives `SCREEN_HEADER_BLOCK_STYLE`.
 */
import { useScreenTitle } from "kit/hooks/useScreenTitle";
import { Text, View } from "react-native";
import type { NameWith } from "../themes/CustomStyle";
import { useCorvexSdk } from "../useCorvexSdk";
import { PictureButton } from "./PictureButton";

/**
 * The union ties the callback to the look: a look that has a done button style requires it, and
 * the default look rules it out.
 */
type HeaderProps = { title: string; onBackButtonPressed: () => void } & (
  | { look?: "SCREEN"; onDoneButtonPressed?: undefined }
  // Screens that return a selection have a button to confirm it.
  | { look: NameWith<"HEADER_DONE_BUTTON_STYLE">; onDoneButtonPressed: () => void }
);

type Props = HeaderProps & {
  /** Whether this screen has a header. If left out, the SDK's `defaultLayout` decides. */
  withHeader?: boolean;
};

export function ScreenHeaderBlockComponent({ withHeader, ...header }: Props) {
  const { defaultLayout } = useCorvexSdk();
  return (withHeader ?? defaultLayout.withHeader) ? <Header {...header} /> : null;
}

function Header(props: HeaderProps) {
  const { CustomStyle } = useCorvexSdk();
  // `onDoneButtonPressed` is read from `props` further down, because testing it there also narrows
  // `props.look` to the looks with done button styles.
  const { look = "SCREEN", title, onBackButtonPressed } = props;
  return (
    <View style={CustomStyle.getStyle(`${look}_HEADER_BLOCK_STYLE`)}>
      <Text
        ref={useScreenTitle()}
        accessibilityRole="header"
        numberOfLines={1}
        maxFontSizeMultiplier={1.3}
        style={CustomStyle.getStyle(`${look}_HEADER_TITLE_TEXT_STYLE`)}
      >
        {title}
      </Text>
      <PictureButton
        image="IMAGE_BACK"
        label="SPOKEN_BACK_TEXT"
        blockStyle={`${look}_HEADER_BACK_BUTTON_STYLE`}
        imageStyle={`${look}_HEADER_BACK_BUTTON_IMAGE_STYLE`}
        onPress={onBackButtonPressed}
      />
      {props.onDoneButtonPressed ? (
        <PictureButton
          image="IMAGE_DONE"
          label="SPOKEN_DONE_TEXT"
          blockStyle={`${props.look}_HEADER_DONE_BUTTON_STYLE`}
          imageStyle={`${props.look}_HEADER_DONE_BUTTON_IMAGE_STYLE`}
          onPress={props.onDoneButtonPressed}
        />
      ) : null}
    </View>
  );
}
