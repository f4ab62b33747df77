/*
 * Checks which position a login sends: a recent last known one, a new one, or none. The location
 * library is mocked and the clock is fake, so permission, age and delay are set by each test,
 * while `readDeviceFields` and `getCurrentPosition` run their real code.
 */
import * as Location from "expo-location";
import { device } from "kit/platform/device/device";
import { getCurrentPosition } from "kit/platform/device/getCurrentPosition";
import { readDeviceFields } from "./deviceFields";

jest.mock("expo-location", () => ({
  Accuracy: { Balanced: 3, High: 4 },
  requestForegroundPermissionsAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
  getLastKnownPositionAsync: jest.fn(),
}));
const requestPermission = jest.mocked(Location.requestForegroundPermissionsAsync);
const position = jest.mocked(Location.getCurrentPositionAsync);
const toLocation = (latitude: number, longitude: number) =>
  ({ coords: { latitude, longitude } }) as Location.LocationObject;
/** Mocks the phone's last known position, which is as old as the given minutes. */
const mockLastKnownPosition = (minutes: number, location: Location.LocationObject) =>
  jest
    .mocked(Location.getLastKnownPositionAsync)
    .mockImplementation(async ({ maxAge = Infinity } = {}) => (minutes * 60_000 <= maxAge ? location : null));
const mockPermission = (isGranted: boolean) =>
  requestPermission.mockResolvedValue({ granted: isGranted } as Location.LocationPermissionResponse);

beforeEach(() => {
  jest.useFakeTimers();
  jest.replaceProperty(device, "appVersion", "1.4.0.87");
  jest.replaceProperty(device, "updateLabel", null);
  jest.spyOn(device, "getId").mockResolvedValue("phone-1");
});
afterEach(() => jest.useRealTimers());

/**
 * The update label is null here, and the template string in `readDeviceFields` writes it out as
 * the text "null".
 */
const fields = { device_id: "phone-1", os: "ios", app_version: "1.4.0.87.null" };

// These two rows enclose the limit: 10 minutes is 600,000 ms, which equals the maximum age and
// still counts, while 11 minutes is 660,000 ms and makes the mock return null.
test.each([
  ["the last known position if it is ten minutes old", 10, { lat: 21.03, lng: 105.85 }],
  ["a new position if the last known one is older", 11, { lat: 10.77, lng: 106.7 }],
])("the device fields contain %s", async (_, minutes, expected) => {
  mockPermission(true);
  mockLastKnownPosition(minutes, toLocation(21.03, 105.85));
  position.mockResolvedValue(toLocation(10.77, 106.7));
  expect(await readDeviceFields()).toMatchObject({ ...fields, ...expected });
});

// The last known position is 0 minutes old and would pass any age limit, so getting the new
// coordinates proves that it is not used unless the caller passes a maximum age.
test("without a maximum age a new position is requested", async () => {
  mockPermission(true);
  mockLastKnownPosition(0, toLocation(21.03, 105.85));
  position.mockResolvedValue(toLocation(10.77, 106.7));
  const options = { enableHighAccuracy: true, timeout: 2000 };
  expect(await getCurrentPosition(options)).toEqual({ lat: 10.77, lng: 106.7 });
});

test("a login waits for the precise satellite position, a request without high accuracy does not", async () => {
  mockPermission(true);
  mockLastKnownPosition(11, toLocation(21.03, 105.85));
  // High accuracy answers after 8 seconds and anything else after half a second, with different
  // coordinates, so the result reveals which accuracy was requested. With its timeout of 2
  // seconds, the second request would fail if it asked for high accuracy.
  position.mockImplementation(async ({ accuracy } = {}) => {
    const usesSatellites = accuracy === Location.Accuracy.High;
    await new Promise((resolve) => setTimeout(resolve, usesSatellites ? 8000 : 500));
    return usesSatellites ? toLocation(10.7769, 106.7009) : toLocation(10.77, 106.7);
  });
  // Both requests must be started before the clock moves, because awaiting either one first would
  // wait for a timer that nothing advances.
  const requests = [readDeviceFields(), getCurrentPosition({ enableHighAccuracy: false, timeout: 2000 })];
  await jest.advanceTimersByTimeAsync(15_000);
  const [login, map] = await Promise.all(requests);
  expect(login).toMatchObject({ lat: 10.7769, lng: 106.7009 });
  expect(map).toEqual({ lat: 10.77, lng: 106.7 });
});

test.each([
  ["the permission is denied", () => mockPermission(false)],
  ["the position is unavailable", () => position.mockRejectedValue(new Error("unavailable"))],
  ["the request times out", () => position.mockReturnValue(new Promise(() => {}))],
])("the device fields contain no position if %s", async (_, prepare) => {
  mockPermission(true);
  // At 60 minutes the last known position is too old to stand in for the missing one.
  mockLastKnownPosition(60, toLocation(21.03, 105.85));
  // Runs after the defaults above, so that each case overrides just the mock it is about.
  prepare();
  const pendingFields = readDeviceFields();
  await jest.advanceTimersByTimeAsync(15_000);
  const sent = await pendingFields;
  expect(sent).toMatchObject(fields);
  // `toMatchObject` ignores extra properties, so the absence of a position needs its own check.
  expect(sent).not.toHaveProperty("lat");
});
