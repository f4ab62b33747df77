/*
 * Drives the address fields through two scenarios. The first test puts them in a form that stores
 * every change, so the address grows from empty to complete as in the application, with the picker
 * itself not mocked. Its steps build on each other: refused presses, a cancelled picker, the three
 * levels from the top down, then the street. The second test renders the fields alone and compares
 * the label widths at two font scales.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { useState } from "react";
import { Dimensions, StyleSheet } from "react-native";
import type { AddressValue } from "../../api/records/address";
import { renderScreen } from "../../testing/renderScreen";
import { prepareSandbox } from "../../testing/sandbox";
import { AddressInput } from "./AddressInput";

const sandbox = prepareSandbox();

const texts = {
  province: "Province",
  district: "District",
  ward: "Ward",
  street: "Street",
  countryFirst: "",
  provinceFirst: "Province first",
  districtFirst: "District first",
};

/**
 * Holds the form's value from its latest render, so the test can compare the whole address at the
 * end.
 */
let address: Partial<AddressValue>;

function AddressForm() {
  const [value, setValue] = useState<Partial<AddressValue>>({});
  address = value;
  return (
    <AddressInput
      look="CALL_CENTER_TICKET_FORM_INPUT_ADDRESS"
      address={value}
      texts={texts}
      onChanged={setValue}
    />
  );
}

test("each level is selected within the one above, and typing the street keeps them", async () => {
  const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});
  renderScreen(<AddressForm />, await sandbox.login("linh"));
  const press = (name: string) => fireEvent.press(screen.getByRole("button", { name }));
  // Nothing is selected yet, so each press reports its own missing parent: District needs a
  // province, Ward needs a district. Province is not refused below, because its parent is the
  // country, which gets a default.
  press("District");
  press("Ward");
  expect(alert.mock.calls.map(([, message]) => message)).toEqual(["Province first", "District first"]);

  press("Province");
  fireEvent.press(await screen.findByRole("button", { name: "Cancel" }));
  expect(screen.queryByPlaceholderText("Search...")).toBeNull();
  for (const [level, name] of [
    ["Province", "Hà Nội"],
    ["District", "Quận Ba Đình"],
    ["Ward", "Phường Kim Mã"],
  ] as const) {
    press(level);
    fireEvent.changeText(await screen.findByPlaceholderText("Search..."), name);
    fireEvent.press(screen.getByRole("radio", { name }));
    expect(await screen.findByRole("button", { name: `${level}: ${name}` })).toBeOnTheScreen();
  }
  fireEvent.changeText(screen.getByLabelText("Street"), "12 Vạn Bảo");
  // No step above picked the country. It is the default that the component adds before it opens
  // the picker, and it has to survive until the end.
  expect(address).toEqual({
    country: "Việt Nam",
    province: "Hà Nội",
    district: "Quận Ba Đình",
    ward: "Phường Kim Mã",
    address: "12 Vạn Bảo",
  });
});

test.each([
  ["beside", 1, 100],
  ["above", 1.15, "100%"],
])("labels are %s their fields at a font scale of %s", (_, fontScale, width) => {
  // The scale has to be mocked before rendering, because `useWindowDimensions` reads it from
  // `Dimensions.get`. Labels move above only if it exceeds 1, so 1 itself still gives the fixed
  // width.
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
  // One label from a picker row and one from a text row.
  for (const label of ["District", "Street"]) {
    expect(StyleSheet.flatten(screen.getByText(label).props.style)).toMatchObject({ width });
  }
});
