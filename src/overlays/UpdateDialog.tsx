/*
 * Checks for a new version, asks the agent about it and then drives the download. UpdateDialog
 * renders nothing itself: the question is an alert, and the progress goes into AppFullscreenModal
 * as a new DownloadProgress element for each change. The appUpdates object does the work and is
 * also the key under which the modal holds that content, so an open progress screen blocks further
 * checks. That screen is not closed here, neither after success nor after a failure. Its OK button
 * leads on by restarting the application.
 */
import { useBackHandler } from "kit/hooks/useBackHandler";
import { useForeground } from "kit/hooks/useForeground";
import { Alert } from "kit/layers/alert";
import { Touchable } from "kit/layers/Touchable";
import { callLock } from "kit/platform/call/callLock";
import { createAppUpdates } from "kit/platform/device/appUpdates";
import type { OfferedUpdate } from "kit/platform/device/appUpdatesTypes";
import { useEffect, useEffectEvent } from "react";
import { Text, View } from "react-native";
import { Config } from "../Config";
import { useCoreInstances } from "../CoreInstances";
import { useAction } from "../common/hooks/useAction";
import { FullScreenStatusBarBlock } from "../common/StatusBarBlock";
import { type RouteName, RouteNames } from "../constants/RouteNames";
import { useTexts } from "../languages/useTexts";
import { useAppNavigation } from "../navigation/useAppNavigation";
import { settings } from "../settings";
import { useTheme } from "../themes/useTheme";

/**
 * Created once for the module, because its identity is the key in AppFullscreenModal. The URL
 * constructor replaces whatever follows the last slash of the base path: /a/b gives /a/update,
 * while /a/b/ gives /a/b/update. Without an eventsUrl, no URL is built.
 */
const appUpdates = createAppUpdates({
  offerUrl: settings.eventsUrl && new URL("update", settings.eventsUrl).href,
  downloadUrl: Config.EXTERNAL_LINKS.TEST_SPEED_IMAGE,
});

/**
 * The element type includes null so that includes accepts the result of getActiveRouteName, which
 * may be null.
 */
const callScreens: (RouteName | null)[] = [
  RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL,
  RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN,
  RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT,
];

/**
 * The keys define the possible values of DownloadState.status, so a new status needs a text here.
 * The const assertion keeps the values as literal keys of texts.
 */
const statusTexts = {
  DOWNLOADING_PACKAGE: "OTA_UPDATE_DOWNLOADING_PACKAGE_TEXT",
  INSTALLING_UPDATE: "OTA_UPDATE_INSTALLING_UPDATE_TEXT",
  UPDATE_INSTALLED: "OTA_UPDATE_UPDATE_INSTALLED_TEXT",
  UNKNOWN_ERROR: "OTA_UPDATE_UNKNOWN_ERROR_TEXT",
} as const;

interface DownloadState {
  status: keyof typeof statusTexts;
  received: number;
  total: number;
}

/**
 * Offers a new version at the start, and whenever the application returns to the foreground. Once the agent accepts,
 * the progress screen stays open until the application restarts.
 */
export function UpdateDialog() {
  const texts = useTexts();
  const navigation = useAppNavigation();
  const getCoreInstances = useCoreInstances();

  // Resolves with true to install and with false to ignore. The alert cannot be cancelled, so the
  // promise stays pending until a button is pressed, and for a mandatory update it can only become
  // true.
  const confirmUpdate = ({ isMandatory, description }: OfferedUpdate) =>
    new Promise<boolean>((resolve) => {
      const message = isMandatory
        ? texts.OTA_DIALOG_MANDATORY_UPDATE_MESSAGE_TEXT
        : texts.OTA_DIALOG_OPTIONAL_UPDATE_MESSAGE_TEXT;
      // The prefix loses its leading white space because the line break already separates it from
      // the message. With the description "Faster calls", the second line reads "Description:
      // Faster calls".
      const details =
        description && `\n${texts.OTA_DIALOG_DESCRIPTION_PREFIX_TEXT.trimStart()}${description}`;
      const install = () => resolve(true);
      Alert.alert(
        texts.OTA_DIALOG_TITLE_TEXT,
        message + details,
        isMandatory
          ? [{ text: texts.OTA_DIALOG_MANDATORY_CONTINUE_BUTTON_LABEL_TEXT, onPress: install }]
          : [
              { text: texts.OTA_DIALOG_OPTIONAL_IGNORE_BUTTON_LABEL_TEXT, onPress: () => resolve(false) },
              { text: texts.OTA_DIALOG_OPTIONAL_INSTALL_BUTTON_LABEL_TEXT, onPress: install },
            ],
        { cancelable: false },
      );
    });

  const { run: process } = useAction(async () => {
    const { AppFullscreenModal } = getCoreInstances();
    if (AppFullscreenModal.has(appUpdates)) return;
    const update = await appUpdates.check();
    // During a call, or while its result is entered, the update is not offered. The agent gets the offer at the next
    // return to the foreground.
    const isCalling = callLock.isTaken || callScreens.includes(navigation.getActiveRouteName());
    // The call state was read after the check had finished, so a call that began meanwhile counts.
    // The question comes last, because it must appear only if there is an update and no call.
    if (!update || isCalling || !(await confirmUpdate(update))) return;

    // Kept outside show, so that the final status still has the last reported numbers and the bar
    // does not fall back to zero.
    let progress = { received: 0, total: 0 };
    const show = (status: DownloadState["status"]) =>
      AppFullscreenModal.setContent(<DownloadProgress status={status} {...progress} />, appUpdates, "form");
    show("DOWNLOADING_PACKAGE");
    try {
      await appUpdates.download((received, total) => {
        progress = { received, total };
        // The test of total comes first because 0 of 0 would otherwise count as complete. 40 of
        // 100 is still downloading, 100 of 100 is installing.
        show(total && received >= total ? "INSTALLING_UPDATE" : "DOWNLOADING_PACKAGE");
      });
      show("UPDATE_INSTALLED");
    } catch {
      // The error ends here, and the status enables the OK button, so the agent is not stuck on
      // this screen.
      show("UNKNOWN_ERROR");
    }
  });

  // The effect event lets the effect run just once on mount without listing process as a
  // dependency.
  const onStart = useEffectEvent(process);
  useEffect(() => {
    onStart();
  }, []);
  useForeground(process);

  return null;
}

/**
 * The width of the bar is the received share of the total: 40 of 100 gives 40%, and a total of 0
 * gives 0% instead of a division by zero. The numbers are shown only during the download.
 */
function DownloadProgress({ status, received, total }: DownloadState) {
  const theme = useTheme();
  const texts = useTexts();
  const isFinished = status === "UPDATE_INSTALLED" || status === "UNKNOWN_ERROR";
  const { run: onOkButtonPressed } = useAction(() => appUpdates.restart());
  // Returning true marks Back as handled, so it neither closes this screen nor leaves the one
  // below.
  useBackHandler(() => true);

  return (
    <View style={theme.UPDATE_BLOCK_STYLE}>
      <FullScreenStatusBarBlock />
      <View style={theme.UPDATE_CONTENT_BLOCK_STYLE}>
        <View style={theme.UPDATE_CONTENT_HEADER_BLOCK_STYLE}>
          <Text style={theme.UPDATE_CONTENT_HEADER_TEXT_STYLE}>{texts.OTA_UPDATE_TITLE_TEXT}</Text>
        </View>
        <View style={theme.UPDATE_CONTENT_BODY_BLOCK_STYLE}>
          <Text style={theme.UPDATE_CONTENT_BODY_TEXT_STYLE}>{texts[statusTexts[status]]}</Text>
          <View style={theme.UPDATE_CONTENT_BODY_PROGRESS_BLOCK_STYLE}>
            <View style={theme.UPDATE_CONTENT_BODY_PROGRESS_RECEIVED_STYLE} />
            <View
              style={[
                theme.UPDATE_CONTENT_BODY_PROGRESS_TOTAL_STYLE,
                { width: `${total && (received / total) * 100}%` },
              ]}
            />
          </View>
          <Text style={theme.UPDATE_CONTENT_BODY_BYTES_TEXT_STYLE}>
            {status === "DOWNLOADING_PACKAGE" ? `${received}/${total}` : ""}
          </Text>
        </View>
        <View style={theme.UPDATE_CONTENT_FOOTER_BLOCK_STYLE}>
          <Touchable
            disabled={!isFinished}
            style={[
              theme.UPDATE_CONTENT_FOOTER_BUTTON_BLOCK_STYLE,
              !isFinished && theme.UPDATE_CONTENT_FOOTER_BUTTON_DISABLED_STYLE,
            ]}
            onPress={onOkButtonPressed}
          >
            <Text style={theme.UPDATE_CONTENT_FOOTER_BUTTON_TEXT_STYLE}>
              {texts.OTA_UPDATE_OK_BUTTON_TEXT}
            </Text>
          </Touchable>
        </View>
      </View>
    </View>
  );
}
