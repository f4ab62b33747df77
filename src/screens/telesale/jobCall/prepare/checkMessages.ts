/*
 * Turns the result of a check into the icon and the text that the screen shows. `getCheckMessage`
 * is the entry point: it looks up most checks in a table by name and type, and passes the network
 * check to `networkMessage`, which puts its text together from the connection type and the
 * measured speed. Nothing is stored here; the output depends on the arguments and the configured
 * minimum speed.
 */
import { Config } from "../../../../Config";
import { SizeFormatter } from "../../../../helpers/SizeFormatter";
import type { TextTable } from "../../../../languages/TextTables";
import type { CheckName, CheckResult } from "./PreCallChecks";

/** How the screen shows the result of a check. */
interface CheckMessage {
  icon: string;
  message: string;
}

const icons = { checking: "...", pass: "✓", warning: "!", error: "×" } as const;

/**
 * Uses powers of 1000 and two decimals: 250000 becomes "250.00 kB/s".
 */
const perSecond = (bytes: number) => `${SizeFormatter.sizeAsString(bytes, true, 2)}/s`;

/**
 * Follows the stages of the network check: no `network` yet or no connection, then a network
 * without `speed`, then the final result. For 125000 bytes per second over cellular, it joins the
 * cellular text, the speed and the required minimum.
 */
function networkMessage(texts: TextTable, { type, network }: CheckResult): string {
  if (!network) {
    return type === "checking"
      ? texts.TELESALE_JOB_PREPARE_CALL_NETWORK_CHECKING_TEXT
      : texts.TELESALE_JOB_PREPARE_CALL_NETWORK_ERROR_CONNECTION_TEXT;
  }
  const { isCellular, speed } = network;
  // Must compare with `undefined` exactly: null means that the measurement has ended without a
  // speed, and is handled below.
  if (speed === undefined) return texts.TELESALE_JOB_PREPARE_CALL_NETWORK_CALCULATING_SPEED_TEXT;
  const parts = [
    isCellular
      ? texts.TELESALE_JOB_PREPARE_CALL_NETWORK_WARNING_USING_CELLULAR_TEXT
      : texts.TELESALE_JOB_PREPARE_CALL_NETWORK_PASS_TEXT,
    speed === null
      ? texts.TELESALE_JOB_PREPARE_CALL_NETWORK_ERROR_UNKNOWN_SPEED_TEXT
      : `${texts.TELESALE_JOB_PREPARE_CALL_SERVER_CONNECTION_SPEED_TEXT} ${perSecond(speed)}`,
  ];
  // The minimum is mentioned only if a measured speed was too low; with an unknown speed there is
  // nothing to compare.
  if (speed !== null && type === "error") {
    parts.push(
      `${texts.TELESALE_JOB_PREPARE_CALL_NETWORK_ERROR_MIN_SPEED_TEXT} ${perSecond(Config.CALL.MIN_SPEED)}`,
    );
  }
  return parts.join(", ");
}

export function getCheckMessage(texts: TextTable, name: CheckName, result: CheckResult): CheckMessage {
  const { type, network } = result;
  if (name === "checkNetwork") {
    // If there is a network, but its speed is too low or unknown, the icon is "x" and not the usual "×".
    return { icon: network && type === "error" ? "x" : icons[type], message: networkMessage(texts, result) };
  }
  // `name` is narrowed to the checks other than the network, so a name added to `checkNames`
  // without texts here fails to compile. The inner record is partial because only the headset
  // check has a warning.
  const messages: Record<typeof name, Partial<Record<CheckResult["type"], string>>> = {
    checkServerConnection: {
      checking: texts.TELESALE_JOB_PREPARE_CALL_SERVER_CONNECTION_CHECKING_TEXT,
      pass: texts.TELESALE_JOB_PREPARE_CALL_SERVER_CONNECTION_PASS_TEXT,
      error: texts.TELESALE_JOB_PREPARE_CALL_SERVER_CONNECTION_ERROR_DISCONNECTED_TEXT,
    },
    checkLocation: {
      checking: texts.TELESALE_JOB_PREPARE_CALL_LOCATION_CHECKING_TEXT,
      pass: texts.TELESALE_JOB_PREPARE_CALL_LOCATION_PASS_TEXT,
      error: texts.TELESALE_JOB_PREPARE_CALL_LOCATION_ERROR_PERMISSION_TEXT,
    },
    checkMicrophone: {
      checking: texts.TELESALE_JOB_PREPARE_CALL_MICROPHONE_CHECKING_TEXT,
      pass: texts.TELESALE_JOB_PREPARE_CALL_MICROPHONE_PASS_TEXT,
      error: texts.TELESALE_JOB_PREPARE_CALL_MICROPHONE_ERROR_PERMISSION_TEXT,
    },
    checkHeadSet: {
      checking: texts.TELESALE_JOB_PREPARE_CALL_HEADSET_CHECKING_TEXT,
      pass: texts.TELESALE_JOB_PREPARE_CALL_HEADSET_PASS_TEXT,
      warning: texts.TELESALE_JOB_PREPARE_CALL_HEADSET_WARNING_UNPLUGGED_TEXT,
      error: texts.TELESALE_JOB_PREPARE_CALL_HEADSET_ERROR_UNPLUGGED_TEXT,
    },
  };
  // A type without a text, such as a warning for the location, gives an empty message.
  return { icon: icons[type], message: messages[name][type] ?? "" };
}
