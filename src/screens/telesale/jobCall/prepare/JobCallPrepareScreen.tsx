/*
 * Shows the progress of the checks made before a call and lets the agent go back, retry or
 * continue. The checks live in one object outside React's state: the screen starts it when
 * mounted, subscribes to its snapshot and draws a row for each result present. The snapshot also
 * decides when the buttons appear and whether continuing is allowed. Continuing hands this
 * screen's route parameters to the call screen, so the chosen contact is kept.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { useEffect, useState } from "react";
import { ScrollView, Text, View } from "react-native";
import { useCoreInstances } from "../../../../CoreInstances";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useRouteParams } from "../../../../navigation/RouteParams";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { getCheckMessage } from "./checkMessages";
import { allowsContinue, type CheckName, type CheckResult, checkNames, PreCallChecks } from "./PreCallChecks";

/** Checks the network, the telephone line, the permissions and the headset before the call screen can be opened. */
export function JobCallPrepareScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const getCoreInstances = useCoreInstances();
  const navigation = useAppNavigation();
  const params = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE);
  const uid = useAuthenticatedData()?.user.uid;
  // The initializer runs once per mounted screen, so all renders share one object and its results.
  // It receives functions instead of the line itself, so the current line is looked up at the time
  // of use.
  const [checks] = useState(
    () =>
      new PreCallChecks(
        () => getCoreInstances().SipCore,
        () => getCoreInstances().SessionService.connectLine(),
      ),
  );
  // Selects the whole snapshot, because the rows, the buttons and the permission to continue all
  // depend on it.
  const snapshot = useSnapshot(checks, (current) => current);
  // The effect returns whatever start returns, so React runs that as the cleanup on unmount.
  // Adding braces around the call without a return would lose the cleanup.
  useEffect(() => checks.start(), [checks]);

  const allowContinue = allowsContinue(snapshot);
  // Keyed by the names of the checks, since each row looks up its title by name. A new check needs
  // an entry here too.
  const titles = {
    checkNetwork: texts.TELESALE_JOB_PREPARE_CALL_NETWORK_TITLE_TEXT,
    checkServerConnection: texts.TELESALE_JOB_PREPARE_CALL_SERVER_CONNECTION_TITLE_TEXT,
    checkLocation: texts.TELESALE_JOB_PREPARE_CALL_LOCATION_TITLE_TEXT,
    checkMicrophone: texts.TELESALE_JOB_PREPARE_CALL_MICROPHONE_TITLE_TEXT,
    checkHeadSet: texts.TELESALE_JOB_PREPARE_CALL_HEADSET_TITLE_TEXT,
  };

  const onBackButtonPressed = () => navigation.goBack();
  // Works on the same object as the first round, so the screen stays subscribed and the rows
  // update in place.
  const onRetryButtonPressed = () => checks.prepareCall(true);
  // Replaces this screen instead of stacking the next one on top, so going back from the call does
  // not lead to the checks again.
  const onContinueButtonPressed = () =>
    navigation.replace(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL, { ...params });

  return (
    <View style={[theme.SCREEN_BLOCK_STYLE, theme.TELESALE_JOB_PREPARE_CALL_BLOCK_STYLE]}>
      <ScrollView contentContainerStyle={theme.TELESALE_JOB_PREPARE_CALL_CONTENT_STYLE}>
        <View accessibilityLiveRegion="polite" style={theme.TELESALE_JOB_PREPARE_CALL_MESSAGES_BLOCK_STYLE}>
          {checkNames.map((name, index) => {
            // A check without a result yet has no row, so the list grows as results arrive. The
            // first-row style depends on the position among all checks, not among the visible
            // rows.
            const result = snapshot.results[name];
            return result ? (
              <CheckRow key={name} name={name} title={titles[name]} result={result} isFirst={index === 0} />
            ) : null;
          })}
        </View>
      </ScrollView>
      {snapshot.showButtons ? (
        <View style={theme.TELESALE_JOB_PREPARE_CALL_BUTTONS_BLOCK}>
          <Touchable
            style={theme.TELESALE_JOB_PREPARE_CALL_BACK_BUTTON_BLOCK_STYLE}
            onPress={onBackButtonPressed}
          >
            <Text style={theme.TELESALE_JOB_PREPARE_CALL_BACK_BUTTON_TEXT_STYLE}>
              {texts.TELESALE_JOB_PREPARE_CALL_BACK_BUTTON_TITLE_TEXT}
            </Text>
          </Touchable>
          <Touchable
            style={[
              theme.TELESALE_JOB_PREPARE_CALL_RETRY_BUTTON_BLOCK_STYLE,
              allowContinue && theme.TELESALE_JOB_PREPARE_CALL_BUTTON_MARGIN_RIGHT_STYLE,
            ]}
            onPress={onRetryButtonPressed}
          >
            <Text style={theme.TELESALE_JOB_PREPARE_CALL_RETRY_BUTTON_TEXT_STYLE}>
              {texts.TELESALE_JOB_PREPARE_CALL_RETRY_BUTTON_TITLE_TEXT}
            </Text>
          </Touchable>
          {allowContinue ? (
            <Touchable
              style={theme.TELESALE_JOB_PREPARE_CALL_CONTINUE_BUTTON_BLOCK_STYLE}
              onPress={onContinueButtonPressed}
            >
              <Text style={theme.TELESALE_JOB_PREPARE_CALL_CONTINUE_BUTTON_TEXT_STYLE}>
                {texts.TELESALE_JOB_PREPARE_CALL_CONTINUE_BUTTON_TITLE_TEXT}
              </Text>
            </Touchable>
          ) : null}
        </View>
      ) : null}
      <View style={theme.TELESALE_JOB_PREPARE_CALL_USER_INFORMATION_BLOCK_STYLE}>
        <Text style={theme.TELESALE_JOB_PREPARE_CALL_USER_INFORMATION_TEXT_STYLE}>
          {`${texts.TELESALE_JOB_PREPARE_CALL_USER_INFORMATION_UID_TITLE_TEXT}: ${uid ?? ""}`}
        </Text>
      </View>
    </View>
  );
}

/**
 * The name selects the message and the result selects the colours, while the title arrives already
 * translated.
 */
interface CheckRowProps {
  name: CheckName;
  title: string;
  result: CheckResult;
  isFirst: boolean;
}

/**
 * Draws one check as a title, an icon and a message. The icon and message come from the same
 * lookup, so they always describe the same result.
 */
function CheckRow({ name, title, result, isFirst }: CheckRowProps) {
  const texts = useTexts();
  const theme = useTheme();
  const { icon, message } = getCheckMessage(texts, name, result);
  // The result type becomes part of a theme key: "pass" turns into PASS and selects the styles
  // ending in PASS_STYLE. A new result type therefore needs matching theme entries. A running
  // check has no outcome and keeps the basic styles.
  const outcome =
    result.type === "checking" ? null : (result.type.toUpperCase() as "PASS" | "WARNING" | "ERROR");
  // A null outcome puts null into the style lists, which React Native ignores.
  return (
    <View
      style={[
        theme.TELESALE_JOB_PREPARE_CALL_MESSAGE_BLOCK_STYLE,
        isFirst && theme.TELESALE_JOB_PREPARE_CALL_MESSAGE_FIRST_ITEM_STYLE,
      ]}
    >
      <Text style={theme.TELESALE_JOB_PREPARE_CALL_MESSAGE_TITLE_TEXT_STYLE}>{title}</Text>
      <View style={theme.TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_BLOCK_STYLE}>
        <View
          style={[
            theme.TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_BLOCK_STYLE,
            outcome && theme[`TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_BLOCK_${outcome}_STYLE`],
          ]}
        >
          <Text
            allowFontScaling={false}
            style={[
              theme.TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_TEXT_STYLE,
              outcome && theme[`TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_ICON_TEXT_${outcome}_STYLE`],
            ]}
          >
            {icon}
          </Text>
        </View>
        <Text
          style={[
            theme.TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_TEXT_STYLE,
            outcome && theme[`TELESALE_JOB_PREPARE_CALL_MESSAGE_RESULT_TEXT_${outcome}_STYLE`],
          ]}
        >
          {message}
        </Text>
      </View>
    </View>
  );
}
