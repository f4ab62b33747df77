/*
 * Checks that PickerTriangle lays the iPhone style over the common style of the same field.
 */
import { Image, StyleSheet } from "react-native";
import { renderScreen } from "../../testing/renderScreen";
import { ThemeStyles } from "../../themes/ThemeStyles";
import { PickerTriangle } from "./PickerTriangle";

test("the triangle of a picker field can have another position on iPhones", () => {
  const iosStyle = { bottom: 5 };
  jest.replaceProperty(ThemeStyles.classic, "CALL_CENTER_TICKET_FORM_INPUT_ICON_RIGHT_IOS_STYLE", iosStyle);
  const { UNSAFE_getByType } = renderScreen(<PickerTriangle look="CALL_CENTER_TICKET_FORM_INPUT" />);
  // The right value comes from the common style and the bottom value from the replaced one, so
  // both have to be applied.
  expect(StyleSheet.flatten(UNSAFE_getByType(Image).props.style)).toMatchObject({ right: 12, ...iosStyle });
});
