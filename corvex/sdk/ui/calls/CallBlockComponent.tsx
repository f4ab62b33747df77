/*
 * Lays out a call in three parts: a header with texts, a pulsing avatar and the buttons that fit
 * the current phase. The flow is the state they share: the header and the buttons each read a
 * snapshot of it, while the outer component only hands it down. Presses go to the flow's own
 * functions, and the phase in the next snapshot decides what is shown.
 */
import { useScreenTitle } from "kit/hooks/useScreenTitle";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { FittedText } from "kit/platform/input/FittedText";
import { Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { NameWith } from "../themes/CustomStyle";
import { useCorvexSdk } from "../useCorvexSdk";
import { PictureButton } from "../widgets/PictureButton";
import type { CallFlow } from "./CallFlow";
import { CallToggles } from "./CallToggles";
import type { CallKind } from "./callKinds";
import { PulseAnimateBlockComponent } from "./PulseAnimateBlockComponent";
import { TimerBlockComponent } from "./TimerBlockComponent";

interface Props {
  /**
   * The prefix of most style names here: a look of `VOICE_CALL` would give
   * `VOICE_CALL_BLOCK_STYLE`. A new look needs styles for the other suffixes used below too, not
   * only for the one in this type.
   */
  look: NameWith<"PULSE_IMAGE_STYLE">;
  flow: CallFlow;
  /**
   * Supplies the text key of the title and, for each status that has one, the key of its message.
   */
  kind: CallKind;
  name: string;
  /** Shown below the name. */
  phoneNumber?: string;
}

/** The name, status and buttons of a call. Used for voice calls, and for video calls until they are answered. */
export function CallBlockComponent(props: Props) {
  const { CustomStyle } = useCorvexSdk();
  const { look, flow } = props;
  // The avatar is decoration, so `aria-hidden` keeps it from screen readers. The pulse settings
  // are spread last and would replace a `style` or `image` of the same name.
  return (
    <View style={CustomStyle.getStyle(`${look}_BLOCK_STYLE`)}>
      <Header {...props} />
      <View style={CustomStyle.getStyle(`${look}_MIDDLE_PART_BLOCK_STYLE`)} aria-hidden>
        <PulseAnimateBlockComponent
          style={CustomStyle.getStyle(`${look}_PULSE_BLOCK_STYLE`)}
          image={{
            source: CustomStyle.getImage("IMAGE_AVATAR"),
            style: CustomStyle.getStyle(`${look}_PULSE_IMAGE_STYLE`),
          }}
          {...CustomStyle.getStyle(`${look}_PULSE_PROPS_STYLE`)}
        />
      </View>
      <View style={CustomStyle.getStyle(`${look}_BOTTOM_PART_BLOCK_STYLE`)}>
        <Buttons look={look} flow={flow} />
      </View>
    </View>
  );
}

function Header({ look, flow, kind, name, phoneNumber }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  // Added after the theme's style, so it replaces a `marginTop` set there and keeps the title
  // below a notch or status bar.
  const { top } = useSafeAreaInsets();
  const { phase, status, answeredAt } = useSnapshot(flow, (call) => call);
  // Compares with null because a status of 0 would be falsy but can still have a message. A status
  // without an entry gives undefined and leaves the text empty.
  const message = status === null ? undefined : kind.messages[status];
  // The status text is rendered even when it is empty, so that the live region already exists when
  // a message arrives and screen readers can announce the change.
  return (
    <View style={[CustomStyle.getStyle(`${look}_TOP_PART_BLOCK_STYLE`), { marginTop: top }]}>
      <Text
        ref={useScreenTitle()}
        accessibilityRole="header"
        style={CustomStyle.getStyle(`${look}_TITLE_TEXT_STYLE`)}
      >
        {Language.getText(kind.title)}
      </Text>
      <FittedText maxFontSizeMultiplier={1.3} style={CustomStyle.getStyle(`${look}_FULLNAME_TEXT_STYLE`)}>
        {name}
      </FittedText>
      {phoneNumber ? (
        <Text style={CustomStyle.getStyle("VOICE_CALL_PHONE_NUMBER_TEXT_STYLE")}>{phoneNumber}</Text>
      ) : null}
      <Text
        accessibilityLiveRegion="polite"
        style={CustomStyle.getStyle(`${look}_STATUS_MESSAGE_TEXT_STYLE`)}
      >
        {message ? Language.getText(message) : ""}
      </Text>
      {phase === "talking" ? (
        <View style={CustomStyle.getStyle("VOICE_CALL_CALL_TIME_BLOCK_STYLE")}>
          <TimerBlockComponent
            since={answeredAt}
            style={CustomStyle.getStyle("VOICE_CALL_CALL_TIME_TEXT_STYLE")}
          />
        </View>
      ) : null}
    </View>
  );
}

function Buttons({ look, flow }: Pick<Props, "look" | "flow">) {
  const { CustomStyle } = useCorvexSdk();
  const phase = useSnapshot(flow, (call) => call.phase);
  // Must stay below the hooks, since React needs the same hooks in each render.
  if (phase === "over") return null;
  // The toggles are outside the phase check, so they stay mounted when ringing ends. Only the
  // second row changes: answer and reject while ringing, one end button in the other remaining
  // phases.
  return (
    <>
      <View style={CustomStyle.getStyle(`${look}_BUTTONS_BLOCK_STYLE`)}>
        <CallToggles look={look} flow={flow} />
      </View>
      <View
        style={[
          CustomStyle.getStyle(`${look}_BUTTONS_BLOCK_STYLE`),
          CustomStyle.getStyle(`${look}_BUTTONS_MARGIN_TOP_STYLE`),
          CustomStyle.getStyle(`${look}_BUTTONS_PADDING_BIGGER_STYLE`),
        ]}
      >
        {phase === "ringing" ? (
          <>
            <PictureButton
              image="IMAGE_ANSWER_CALL"
              label="SPOKEN_ANSWER_TEXT"
              blockStyle={`${look}_ANSWER_BUTTON_BLOCK_STYLE`}
              imageStyle={`${look}_ANSWER_BUTTON_IMAGE_STYLE`}
              onPress={flow.answer}
            />
            <PictureButton
              image="IMAGE_REJECT_CALL"
              label="SPOKEN_REJECT_TEXT"
              blockStyle={`${look}_REJECT_BUTTON_BLOCK_STYLE`}
              imageStyle={`${look}_REJECT_BUTTON_IMAGE_STYLE`}
              onPress={flow.reject}
            />
          </>
        ) : (
          // Without a key, React would turn the answer button into this one and keep its focus. Pressing Enter twice
          // would then answer the call and end it.
          <PictureButton
            key="end"
            image="IMAGE_END_CALL"
            label="SPOKEN_END_CALL_TEXT"
            blockStyle={`${look}_END_BUTTON_BLOCK_STYLE`}
            imageStyle={`${look}_END_BUTTON_IMAGE_STYLE`}
            onPress={flow.stop}
          />
        )}
      </View>
    </>
  );
}
