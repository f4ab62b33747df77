/*
 * Shows a list of phone numbers over a dark screen block and reports the one that is pressed. The
 * caller supplies the numbers and the callbacks, and nothing is stored here. NumberPadComponent,
 * for example, keeps the result in its own state.
 */
import { Touchable } from "kit/layers/Touchable";
import { ScrollView, Text, View } from "react-native";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";

/** Lets the user select the number that a paid call comes from. */
export function SelectPhoneNumberComponent(props: ScreenProps<"SelectPhoneNumberComponent">) {
  const { CustomStyle, Language } = useCorvexSdk();
  // Without numbers the list is empty and only the cancel button remains. The numbers are used as
  // React keys, so each should occur once.
  const { phoneNumbers = [], onSelectDone, onDoneClose, onBackButtonPressed, screenStyle } = props;
  useHardwareBack(props);
  return (
    <ScreenBlockComponent
      {...props}
      isDark
      screenStyle={[CustomStyle.getStyle("SELECT_PHONE_NUMBER_SCREEN_BLOCK_STYLE"), screenStyle]}
    >
      <View style={CustomStyle.getStyle("SELECT_PHONE_NUMBER_BLOCK_STYLE")}>
        <View style={CustomStyle.getStyle("SELECT_PHONE_NUMBER_CONTENT_BLOCK_STYLE")}>
          <ScrollView>
            {phoneNumbers.map((phoneNumber) => (
              <Touchable
                key={phoneNumber}
                style={CustomStyle.getStyle("SELECT_PHONE_NUMBER_ITEM_BLOCK_STYLE")}
                onPress={() => {
                  // The choice is reported before the screen is told to close. Cancelling calls
                  // only onBackButtonPressed, so the caller gets no selection and keeps its
                  // previous number.
                  onSelectDone({ phoneNumber });
                  onDoneClose();
                }}
              >
                <Text style={CustomStyle.getStyle("SELECT_PHONE_NUMBER_ITEM_TEXT_STYLE")}>{phoneNumber}</Text>
              </Touchable>
            ))}
          </ScrollView>
          <Touchable
            style={CustomStyle.getStyle("SELECT_PHONE_NUMBER_CANCEL_BUTTON_BLOCK_STYLE")}
            onPress={onBackButtonPressed}
          >
            <Text style={CustomStyle.getStyle("SELECT_PHONE_NUMBER_CANCEL_BUTTON_TITLE_STYLE")}>
              {Language.getText("SELECT_PHONE_NUMBER_CANCEL_BUTTON_TITLE_TEXT")}
            </Text>
          </Touchable>
        </View>
      </View>
    </ScreenBlockComponent>
  );
}
