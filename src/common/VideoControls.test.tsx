/*
 * Renders `VideoControls` with a stub player and checks the button, the clock text and the width
 * of the progress bar.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { renderScreen } from "../testing/renderScreen";
import { VideoControls } from "./VideoControls";

// Each row holds `playing`, the accessible name of the button, and the player calls that one press
// must cause.
test.each([
  [false, "Play", ["play"]],
  [true, "Pause", ["pause"]],
])("a recording that plays (%s) has the button %s, its time and its progress", (playing, name, expected) => {
  const calls: string[] = [];
  const player = { play: () => calls.push("play"), pause: () => calls.push("pause") };
  renderScreen(
    <VideoControls
      look="USER_GUIDE_VIDEO_CONTENT_FOOTER"
      {...{ player, playing }}
      currentTime={18}
      duration={75}
    />,
  );
  fireEvent.press(screen.getByRole("button", { name }));
  expect(calls).toEqual(expected);
  expect(screen.getByText("00:18 / 01:15")).toBeOnTheScreen();
  // 18 of 75 seconds is 24%.
  expect(JSON.stringify(screen.toJSON())).toContain('"width":"24%"');
});
