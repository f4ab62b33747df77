import { fireEvent, screen } from "@testing-library/react-native";
import { Linking } from "react-native";
import { openSdk, perform, pressButton, shownTexts } from "../testing/openSdk";

jest.mock("kit/platform/device/getCurrentPosition", () => ({
  getCurrentPosition: async () => ({ lat: 10.8, lng: 106.6 }),
}));

test("'Show direction' opens the route from the user's position to the location", async () => {
  const openURL = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
  const sdk = openSdk({}, { mapsPage: "https://maps.example.com", mapTiles: "/{z}/{x}/{y}" });
  const location = { address: "12 Lê Lợi", latitude: 10.77, longitude: 106.7 };
  await perform(() => sdk.showLocationMap({ location }));
  expect(shownTexts()).toEqual([
    "Location",
    "Back",
    "Map",
    "Zoom in",
    "+",
    "Zoom out",
    "−",
    "Show direction",
  ]);
  // The user moves the map.
  const map = screen.getByLabelText("Map");
  await perform(() => fireEvent(map, "responderGrant", { nativeEvent: { pageX: 0, pageY: 0 } }));
  await perform(() => fireEvent(map, "responderMove", { nativeEvent: { pageX: 90, pageY: 90 } }));
  await pressButton("Show direction", "link");
  expect(openURL.mock.calls).toEqual([["https://maps.example.com?daddr=10.77,106.7&saddr=10.8,106.6"]]);
});
