/*
 * Shows the job's script as a list of steps that open and close, while the chosen call status
 * calls for a script. Whether a step is open is stored in the step itself: a press reports its
 * position to the parent, and the step opens once its `showDetails` has changed. The answers live
 * in the form's `result`, which the enquiry inputs share.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import type { Enquiry, ScriptStep } from "../../../api/records/job";
import { Html } from "../../../common/Html";
import { useTheme } from "../../../themes/useTheme";
import { usesScript } from "./callResultRules";
import { type DataByCode, EnquiryHelper } from "./EnquiryHelper";
import { EnquiryInput } from "./EnquiryInput";
import { useForm } from "./formContext";
import { stepsOf } from "./scriptSteps";

interface Props {
  /**
   * Passed to `EnquiryHelper.parse` together with each introduction.
   */
  contactData?: DataByCode | null;
  /**
   * The position counts within `stepsOf(job)`, so the receiver has to look the step up in the same
   * order.
   */
  onScriptStepPressed: (position: number) => void;
}

/** The steps of the script: introductions for the agent to read out, and enquiries with the contact's answers. */
export function Script({ contactData, onScriptStepPressed }: Props) {
  const theme = useTheme();
  const { variant, job, result, text } = useForm();
  // Subscribes to this one condition instead of the whole result. It has to stay above the early
  // return, since hooks must run in the same order on each render.
  const isShown = useSnapshot(result, (state) => usesScript(state.callStatus));
  const steps = stepsOf(job);
  if (!isShown || steps.length === 0) return null;
  return (
    <View style={theme[`${variant.look}_FORM_PART_BLOCK_STYLE`]}>
      <Text
        accessibilityRole="header"
        style={[
          theme[`${variant.look}_FORM_PART_LABEL_STYLE`],
          theme[`${variant.look}_FORM_PART_LABEL_SPECIAL_STYLE`],
        ]}
      >
        {text.scriptTitle.toUpperCase()}
      </Text>
      {steps.map((step, position) => (
        <Step
          key={position}
          step={step}
          intro={variant.showsStepIntros ? EnquiryHelper.parse(step.intro, contactData) : ""}
          onPressed={() => onScriptStepPressed(position)}
        />
      ))}
    </View>
  );
}

/**
 * Draws one step. A closed step does not mount its inputs, yet its enquiries still count: a
 * required one without an answer blocks the submit all the same.
 */
function Step({ step, intro, onPressed }: { step: ScriptStep; intro: string; onPressed: () => void }) {
  const theme = useTheme();
  const look = `${useForm().variant.look}_FORM_PART_SCRIPT_STEP` as const;
  const isOpen = Boolean(step.showDetails);
  // The introduction uses a fixed `TELESALE_JOB_CALL` style because `pastCallVariant` shows no
  // introductions and passes an empty text. An enquiry's number is its place among all enquiries
  // of the step: if the second of three is hidden, the others get 1 and 3.
  return (
    <View style={theme[`${look}_BLOCK_STYLE`]}>
      <Touchable aria-expanded={isOpen} style={theme[`${look}_TITLE_BLOCK_STYLE`]} onPress={onPressed}>
        <Image
          source={isOpen ? theme.IMAGE_ANGLE_DOWN : theme.IMAGE_ANGLE_RIGHT}
          style={theme[`${look}_TITLE_IMAGE_STYLE`]}
        />
        <Text style={theme[`${look}_TITLE_TEXT_STYLE`]}>{step.title}</Text>
      </Touchable>
      {isOpen ? (
        <View style={theme[`${look}_CONTENT_BLOCK_STYLE`]}>
          {intro ? (
            <View style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_INTRO_STYLE}>
              <Html html={intro} />
            </View>
          ) : null}
          {step.enquiries?.map((enquiry, position) =>
            isSupported(enquiry) ? (
              <EnquiryInput look={look} key={enquiry.id} enquiry={enquiry} number={position + 1} />
            ) : null,
          )}
        </View>
      ) : null}
    </View>
  );
}

/**
 * The same types that `changeAnswer` can handle. An enquiry of another type, such as "rating", is
 * not shown, and it does not block the submit even if it is required.
 */
const supportedTypes = ["text", "combobox", "checkbox", "addressbox", "appointment", "order"];

/** Whether to show an enquiry: it must be active, and this version of the application must support its type. */
const isSupported = ({ active, type }: Enquiry) => Boolean(active) && supportedTypes.includes(type);
