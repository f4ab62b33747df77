/*
 * Shows one entry of the paid call log as a row that can be pressed. The call type decides the
 * icon, its spoken label and which number is shown, and the call status decides the status text
 * and whether a duration appears. A press hands the shown number to the parent, which decides what
 * happens with it.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import { callConstants } from "../../core/constants/callConstants";
import type { PaidCallLog } from "../../core/records/calls";
import { useCorvexSdk } from "../useCorvexSdk";
import { FromNowTimeBlockComponent } from "../widgets/FromNowTimeBlockComponent";

const {
  CALL_PAID_LOG_CALL_TYPE_CALLOUT: CALLOUT,
  CALL_PAID_LOG_CALL_STATUS_ANSWERED: ANSWERED,
  CALL_PAID_LOG_CALL_STATUS_REJECTED: REJECTED,
  CALL_PAID_LOG_CALL_STATUS_NOT_ANSWERED: NOT_ANSWERED,
} = callConstants;

/**
 * Maps a call status to the keys of its text and its extra style. The const assertion keeps the
 * keys as literal types instead of plain strings.
 */
const statuses = {
  [ANSWERED]: { text: "CALL_LOG_ANSWERED_TEXT", style: "CALL_LOG_CALL_STATUS_ANSWERED_TEXT_STYLE" },
  [REJECTED]: { text: "CALL_LOG_REJECTED_TEXT", style: "CALL_LOG_CALL_STATUS_REJECTED_TEXT_STYLE" },
  [NOT_ANSWERED]: {
    text: "CALL_LOG_NOT_ANSWERED_TEXT",
    style: "CALL_LOG_CALL_STATUS_NOT_ANSWERED_TEXT_STYLE",
  },
} as const;

/** The phone number of the other party. Empty if a caller has withheld it. */
export const otherPhoneNumberOf = ({ callType, toPhoneNumber, fromPhoneNumber }: PaidCallLog) =>
  (callType === CALLOUT ? toPhoneNumber : fromPhoneNumber) ?? "";

interface Props {
  callLog: PaidCallLog;
  /**
   * Gets the number of the other party, whichever direction the call had. A row with an empty
   * number is disabled, as there is nothing to call back.
   */
  onCallLogItemPressed: (log: { phoneNumber: string }) => void;
}

export function CallLogBlockComponent({ callLog, onCallLogItemPressed }: Props) {
  const { CustomStyle, FileConverter, Language } = useCorvexSdk();
  const { callType, callStatus, recordTime, duration } = callLog;
  const phoneNumber = otherPhoneNumberOf(callLog);
  // The cast hides that callStatus may have a value that the table lacks. The result is then
  // undefined, and the row leaves out the status text, so the check below must stay.
  const status = statuses[callStatus as keyof typeof statuses];
  // Any type other than CALLOUT counts as incoming. otherPhoneNumberOf follows the same rule, so
  // change both together: for a callout from "02" to "0901", the row shows the outgoing icon and
  // "0901".
  const isCallout = callType === CALLOUT;
  return (
    <Touchable
      style={CustomStyle.getStyle("CALL_LOG_BLOCK_STYLE")}
      disabled={!phoneNumber}
      onPress={() => onCallLogItemPressed({ phoneNumber })}
    >
      <Image
        accessibilityLabel={Language.getText(
          isCallout ? "SPOKEN_OUTGOING_CALL_TEXT" : "SPOKEN_INCOMING_CALL_TEXT",
        )}
        source={CustomStyle.getImage(isCallout ? "IMAGE_CALLOUT" : "IMAGE_CALLIN")}
        style={CustomStyle.getStyle("CALL_LOG_TYPE_IMAGE_BLOCK_STYLE")}
      />
      <View style={CustomStyle.getStyle("CALL_LOG_INFORMATION_BLOCK_STYLE")}>
        <Text style={CustomStyle.getStyle("CALL_LOG_PHONE_NUMBER_TEXT_STYLE")}>{phoneNumber}</Text>
        {status ? (
          <Text
            style={[
              CustomStyle.getStyle("CALL_LOG_CALL_STATUS_TEXT_STYLE"),
              CustomStyle.getStyle(status.style),
            ]}
          >
            {Language.getText(status.text)}
          </Text>
        ) : null}
      </View>
      <View style={CustomStyle.getStyle("CALL_LOG_CALL_TIME_BLOCK_STYLE")}>
        <FromNowTimeBlockComponent
          time={recordTime}
          textStyle={CustomStyle.getStyle("CALL_LOG_FROM_NOW_TEXT_STYLE")}
        />
        {callStatus === ANSWERED ? (
          <Text style={CustomStyle.getStyle("CALL_LOG_CALL_DURATION_TEXT_STYLE")}>
            {FileConverter.timeAsString(duration)}
          </Text>
        ) : null}
      </View>
    </Touchable>
  );
}
