import { useScreenTitle } from "kit/hooks/useScreenTitle";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { FittedText } from "kit/platform/input/FittedText";
import { Text, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useCorvexSdk } from "../useCorvexSdk";
import { CallToggles, RoundButton } from "./CallButtons";
import type { CallFlow } from "./CallFlow";
import type { CallKind } from "./callKinds";
import { PulseAnimateBlockComponent } from "./PulseAnimateBlockComponent";
import { TimerBlockComponent } from "./TimerBlockComponent";

interface Props {
  flow: CallFlow;
  kind: CallKind;
  name: string;
  /** Stands below the name. */
  phoneNumber?: string;
}

/** Who is on the line, how the call stands, and what can be done with it. */
export function CallBlockComponent({ flow, kind, name, phoneNumber }: Props) {
  const { CustomStyle } = useCorvexSdk();
  const { height } = useWindowDimensions();
  const { maxDiameter, duration } = CustomStyle.getStyle("PULSE_ANIMATE_DEFAULT_SETTING");
  // Small phones have less room between the name and the buttons.
  const scale = Math.min(1, (height * 0.35) / maxDiameter);
  return (
    <View style={CustomStyle.getStyle("VOICE_CALL_BLOCK_STYLE")}>
      <Header flow={flow} kind={kind} name={name} phoneNumber={phoneNumber} />
      <View style={CustomStyle.getStyle("VOICE_CALL_MIDDLE_PART_BLOCK_STYLE")} aria-hidden>
        <PulseAnimateBlockComponent
          maxDiameter={maxDiameter * scale}
          duration={duration * scale}
          image={{
            source: CustomStyle.getImage("IMAGE_AVATAR"),
            style: CustomStyle.getStyle("VOICE_CALL_PULSE_IMAGE_STYLE"),
          }}
        />
      </View>
      <View style={CustomStyle.getStyle("VOICE_CALL_BOTTOM_PART_BLOCK_STYLE")}>
        <Buttons flow={flow} hasVideo={kind.hasVideo} />
      </View>
    </View>
  );
}

function Header({ flow, kind, name, phoneNumber }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  const { top } = useSafeAreaInsets();
  const { phase, status, answeredAt } = useSnapshot(flow, (call) => call);
  const message = status === null ? undefined : kind.messages[status];
  return (
    <View style={[CustomStyle.getStyle("VOICE_CALL_TOP_PART_BLOCK_STYLE"), { marginTop: top }]}>
      <Text
        ref={useScreenTitle()}
        accessibilityRole="header"
        style={CustomStyle.getStyle("VOICE_CALL_TITLE_TEXT_STYLE")}
      >
        {Language.getText(kind.title)}
      </Text>
      <FittedText maxFontSizeMultiplier={1.3} style={CustomStyle.getStyle("VOICE_CALL_FULLNAME_TEXT_STYLE")}>
        {name}
      </FittedText>
      {phoneNumber ? (
        <Text style={CustomStyle.getStyle("VOICE_CALL_PHONE_NUMBER_TEXT_STYLE")}>{phoneNumber}</Text>
      ) : null}
      <Text
        accessibilityLiveRegion="polite"
        style={CustomStyle.getStyle("VOICE_CALL_STATUS_MESSAGE_TEXT_STYLE")}
      >
        {message ? Language.getText(message) : ""}
      </Text>
      <View style={CustomStyle.getStyle("VOICE_CALL_CALL_TIME_BLOCK_STYLE")}>
        {phase === "talking" ? (
          <TimerBlockComponent
            since={answeredAt}
            style={CustomStyle.getStyle("VOICE_CALL_CALL_TIME_TEXT_STYLE")}
          />
        ) : null}
      </View>
    </View>
  );
}

function Buttons({ flow, hasVideo }: { flow: CallFlow; hasVideo: boolean }) {
  const { CustomStyle } = useCorvexSdk();
  const phase = useSnapshot(flow, (call) => call.phase);
  if (phase === "over") return null;
  return (
    <>
      <View
        style={[
          CustomStyle.getStyle("VOICE_CALL_BUTTONS_BLOCK_STYLE"),
          hasVideo && CustomStyle.getStyle("VOICE_CALL_BUTTONS_CLOSE_STYLE"),
        ]}
      >
        <CallToggles flow={flow} hasVideo={hasVideo} />
      </View>
      <View style={CustomStyle.getStyle("VOICE_CALL_MAIN_BUTTONS_BLOCK_STYLE")}>
        {phase === "ringing" ? (
          <>
            <RoundButton
              image="IMAGE_ANSWER_CALL"
              label="SPOKEN_ANSWER_TEXT"
              style={CustomStyle.getStyle("VOICE_CALL_ANSWER_BUTTON_BLOCK_STYLE")}
              onPress={flow.answer}
            />
            <RoundButton
              image="IMAGE_REJECT_CALL"
              label="SPOKEN_REJECT_TEXT"
              style={CustomStyle.getStyle("VOICE_CALL_REJECT_BUTTON_BLOCK_STYLE")}
              onPress={flow.reject}
            />
          </>
        ) : (
          <RoundButton
            image="IMAGE_END_CALL"
            label="SPOKEN_END_CALL_TEXT"
            style={CustomStyle.getStyle("VOICE_CALL_END_BUTTON_BLOCK_STYLE")}
            onPress={flow.stop}
          />
        )}
      </View>
    </>
  );
}
