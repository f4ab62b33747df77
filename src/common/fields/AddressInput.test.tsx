import { screen } from "@testing-library/react-native";
import { Dimensions, StyleSheet } from "react-native";
import { renderScreen } from "../../testing/renderScreen";
import { AddressInput } from "./AddressInput";

const texts = {
  ...{ province: "Province", district: "District", ward: "Ward", street: "Street" },
  ...{ countryFirst: "", provinceFirst: "", districtFirst: "" },
};

test.each([
  ["beside", 1, 100],
  ["above", 1.15, "100%"],
])("labels are %s their fields at a font scale of %s", (_, fontScale, width) => {
  const window = { ...Dimensions.get("window"), fontScale };
  jest.spyOn(Dimensions, "get").mockReturnValue(window);
  renderScreen(
    <AddressInput
      look="CALL_CENTER_TICKET_FORM_INPUT_ADDRESS"
      address={{}}
      texts={texts}
      onChanged={() => {}}
    />,
  );
  for (const label of ["District", "Street"]) {
    expect(StyleSheet.flatten(screen.getByText(label).props.style)).toMatchObject({ width });
  }
});
