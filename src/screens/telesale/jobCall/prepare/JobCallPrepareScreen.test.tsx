/*
 * Runs the preparation screen through a failed round of checks, a retry and the step to the call
 * screen, with the speed, permissions, audio and telephone line replaced by controlled ones. The
 * order matters: the line is disconnected before the first results are awaited, and the location
 * permission changes before Retry is pressed.
 */
import { NavigationRouteContext } from "@react-navigation/native";
import { fireEvent, screen } from "@testing-library/react-native";
import { callAudio } from "kit/platform/call/callAudio";
import { RouteNames } from "../../../../constants/RouteNames";
import { PermissionHelper } from "../../../../helpers/PermissionHelper";
import { renderScreen } from "../../../../testing/renderScreen";
import { ScriptedLine } from "../../../../testing/ScriptedLine";
import { prepareSandbox } from "../../../../testing/sandbox";
import { JobCallPrepareScreen } from "./JobCallPrepareScreen";
import * as measurement from "./measureSpeed";

const sandbox = prepareSandbox();

test("shows which check has failed, reconnects the line on Retry, and passes the chosen contact on to the call screen", async () => {
  // One million is displayed as 1.00 MB/s in the expected text below.
  jest.spyOn(measurement, "measureSpeed").mockResolvedValue(1_000_000);
  jest.spyOn(PermissionHelper, "checkMicrophonePermission").mockResolvedValue(true);
  // The spy is kept in a variable so that its answer can change from denied to granted between the
  // two rounds.
  const location = jest.spyOn(PermissionHelper, "checkLocationPermission").mockResolvedValue(false);
  const name = RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE;
  const params = { jobId: 102, initialContact: { id: 61, phone: "0120000055" } };
  // Stands for the function that ends the call audio; the last expectation requires it to have
  // been called once the screen is unmounted.
  const endCallAudio = jest.fn();
  jest.spyOn(callAudio, "start").mockReturnValue(endCallAudio);
  const { instances, unmount } = renderScreen(
    <NavigationRouteContext value={{ key: name, name, params }}>
      <JobCallPrepareScreen />
    </NavigationRouteContext>,
    await sandbox.login("linh"),
  );
  const goBack = jest.spyOn(instances.NavigationService, "goBack").mockReturnValue(true);
  const replace = jest.spyOn(instances.NavigationService, "replace").mockReturnValue(undefined);
  // The line can be replaced after rendering because the screen looks it up through a function
  // instead of holding on to one object.
  const line = new ScriptedLine();
  line.stateControls.connected = false;
  instances.SipCore = line as never;

  await screen.findByRole("button", { name: "Retry" });
  expect(screen.root).toHaveTextContent(
    "Network connection!You are currently using mobile cellular, calculated speed 1.00 MB/s" +
      "Call server connection×No connectionLocation×Permission deniedMicrophone✓OkHeadset!Unplugged" +
      "BackRetryUID: 1001",
  );
  location.mockResolvedValue(true);
  fireEvent.press(screen.getByRole("button", { name: "Retry" }));
  // The button for continuing appears only when the checks allow it, so finding it also proves
  // that the retry succeeded.
  fireEvent.press(await screen.findByRole("button", { name: "I'm feeling happy" }));
  expect(replace).toHaveBeenCalledWith(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL, params);
  fireEvent.press(screen.getByRole("button", { name: "Back" }));
  expect(goBack).toHaveBeenCalled();
  unmount();
  expect(endCallAudio).toHaveBeenCalled();
});
