/*
 * Groups the three screens of an application into one stack and imports the code of each only when
 * it is needed. No first screen is passed on, so the stack puts none of them below the one that is
 * opened.
 */
import { RouteNames } from "../../constants/RouteNames";
import { screen, stack } from "../stack";

export const applicationRoutes = stack({
  [RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM]: screen(
    async () => (await import("../../screens/application/form/ApplicationFormScreen")).ApplicationFormScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_APPLICATION_VIDEO_RECORDIND]: screen(
    async () =>
      (await import("../../screens/application/recording/ApplicationVideoRecordingScreen"))
        .ApplicationVideoRecordingScreen,
  ),
  [RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED]: screen(
    async () =>
      (await import("../../screens/application/ApplicationUnverifiedScreen")).ApplicationUnverifiedScreen,
  ),
});
