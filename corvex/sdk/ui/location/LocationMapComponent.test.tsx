/*
 * Checks the location map through the rendered tree and the link it opens. The tile server, the
 * maps page and the device position are fixed values, so tile URLs and the directions link can be
 * compared exactly.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { Linking } from "react-native";
import type { CorvexSdk } from "../CorvexSdk";
import { layOutScreens, nam, openSdk, perform, pressButton, shownTexts } from "../testing/openSdk";

jest.mock("kit/platform/device/getCurrentPosition", () => ({
  getCurrentPosition: async () => ({ lat: 10.8, lng: 106.6 }),
}));

/**
 * At zoom level 16 the world is 2^16 = 65536 tiles wide, so this longitude falls into column
 * floor((106.7009 + 180) / 360 * 65536) = 52192.
 */
const location = { address: "12 Lê Lợi", latitude: 10.7769, longitude: 106.7009 };
const options = { mapsPage: "https://maps.example.com", mapTiles: "https://tiles.example.com/{z}/{x}/{y}" };

test.each<[string, (sdk: CorvexSdk) => void]>([
  ["a message", (sdk) => sdk.startChat({ chatType: 1, chatId: nam.userId })],
  ["the map", (sdk) => sdk.showLocationMap({ location })],
])("%s shows the surroundings of a location", async (_, open) => {
  // Serves the row that opens the chat, where the location arrives in a message. The other row
  // passes the same location straight to the map.
  const message = { chatType: 1, chatId: 7, senderId: 7, msgId: 1, type: 4, status: 3, created: 1, location };
  const sdk = openSdk({ getModifiedMessages: async () => ({ done: 1, list: [message] }) }, options);
  await perform(() => open(sdk));
  await layOutScreens();
  // The column and the row of the tile that contains this place. They are the same for all map services.
  expect(JSON.stringify(screen.toJSON())).toContain("https://tiles.example.com/16/52192/30794");
});

test("the map can be zoomed", async () => {
  const sdk = openSdk({}, options);
  await perform(() => sdk.showLocationMap({ location }));
  await layOutScreens();
  // Takes the zoom level from the first tile URL in the tree, for example "16" from
  // `/16/52192/30794`.
  const shownZoomLevel = () => JSON.stringify(screen.toJSON()).match(/example.com\/(\d+)/)?.[1];
  const levels = [shownZoomLevel()];
  for (const name of ["Zoom out", "Zoom out", "Zoom in", "Zoom in", "Zoom in"]) {
    await pressButton(name);
    levels.push(shownZoomLevel());
  }
  // The first entry is the level before any press. Two steps out lead to 14, and three steps in
  // lead to 17, past the starting level.
  expect(levels).toEqual(["16", "15", "14", "15", "16", "17"]);
});

test("'Show direction' opens the route from the user's position to the location", async () => {
  const openURL = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
  const sdk = openSdk({}, options);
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
  // Drags the map by 90 in both directions. The link expected below still contains the original
  // coordinates, so the destination must not follow the center of the map.
  await perform(() => fireEvent(map, "responderGrant", { nativeEvent: { pageX: 0, pageY: 0 } }));
  await perform(() => fireEvent(map, "responderMove", { nativeEvent: { pageX: 90, pageY: 90 } }));
  await pressButton("Show direction", "link");
  // `daddr` is the shown location and `saddr` the mocked device position, each with the latitude
  // first.
  expect(openURL.mock.calls).toEqual([["https://maps.example.com?daddr=10.7769,106.7009&saddr=10.8,106.6"]]);
});
