/*
 * Puts a done button below the common screen header, inside one View. The title and the back
 * callback go on to that header unchanged, and only the done callback is handled here.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";

interface Props {
  title: string;
  onBackButtonPressed: () => void;
  onDoneButtonPressed: () => void;
}

/**
 * The rest object `header` holds each prop except `onDoneButtonPressed`, so a prop added to Props
 * is handed to the header as well.
 */
export function SelectMembersHeaderBlockComponent({ onDoneButtonPressed, ...header }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <View>
      <ScreenHeaderBlockComponent {...header} />
      <Touchable
        style={CustomStyle.getStyle("SELECT_MEMBERS_HEADER_DONE_BUTTON_STYLE")}
        accessibilityLabel={Language.getText("SPOKEN_DONE_TEXT")}
        onPress={onDoneButtonPressed}
      >
        <Image
          source={CustomStyle.getImage("IMAGE_DONE")}
          style={CustomStyle.getStyle("SELECT_MEMBERS_HEADER_DONE_IMAGE_STYLE")}
        />
      </Touchable>
    </View>
  );
}
