import * as Location from "expo-location";
import { device } from "kit/platform/device/device";
import { readDeviceFields } from "./deviceFields";

jest.mock("expo-location", () => ({
  Accuracy: { High: 4 },
  requestForegroundPermissionsAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
}));
const permission = jest.mocked(Location.requestForegroundPermissionsAsync);
const position = jest.mocked(Location.getCurrentPositionAsync);
const granted = (answer: boolean) =>
  permission.mockResolvedValue({ granted: answer } as Location.LocationPermissionResponse);

beforeEach(() => {
  jest.useFakeTimers();
  jest.replaceProperty(device, "appVersion", "1.4.0.87");
  jest.replaceProperty(device, "updateLabel", null);
  jest.spyOn(device, "getId").mockResolvedValue("phone-1");
});
afterEach(() => jest.useRealTimers());

const fields = { device_id: "phone-1", os: "ios", app_version: "1.4.0.87.null" };

test("tells where the agent is", async () => {
  granted(true);
  position.mockResolvedValue({ coords: { latitude: 10.77, longitude: 106.7 } } as Location.LocationObject);
  expect(await readDeviceFields()).toMatchObject({ ...fields, lat: 10.77, lng: 106.7 });
});

test.each([
  ["refuses", () => granted(false)],
  ["has no signal", () => position.mockRejectedValue(new Error("unavailable"))],
  ["never gets an answer", () => position.mockReturnValue(new Promise(() => {}))],
])("leaves the position out when the agent %s", async (_, prepare) => {
  granted(true);
  prepare();
  const answer = readDeviceFields();
  await jest.advanceTimersByTimeAsync(15_000);
  const sent = await answer;
  expect(sent).toMatchObject(fields);
  expect(sent).not.toHaveProperty("lat");
});
