/*
 * Turns the first script of a job into titled sections of HTML, with the contact's data worked
 * into each text by the enquiry helper. Sections without content are left out, and a link to
 * further information follows if there is one. Pressing the link only reports it to the parent,
 * which decides how to open it.
 */
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import type { Contact } from "../../../api/records/contact";
import type { Job } from "../../../api/records/job";
import { Html } from "../../../common/Html";
import { useTexts } from "../../../languages/useTexts";
import { isLowScreen } from "../../../themes/isLowScreen";
import { useTheme } from "../../../themes/useTheme";
import { EnquiryHelper } from "../callResultForm/EnquiryHelper";
import { FormPart } from "../callResultForm/FormPart";
import { JobExtraPay } from "../job/JobPay";

interface Props {
  job: Job;
  contact: Contact;
  isPartner: boolean;
  onLinkModalShouldShow: (link: string) => void;
}

/** The description of the job, for the agent to read before the call. */
export function JobTexts({ job, contact, isPartner, onLinkModalShouldShow }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // A job without scripts leaves this undefined, and all three HTML sections then disappear.
  const script = job.scripts?.[0];
  // The contact's own link takes precedence; an empty one also falls back to the job's.
  const link = contact.helper_url || job.helper_url;
  // Partners see the second objective without a fallback to the first. The titles double as React
  // keys below, so they must differ from each other.
  const htmlParts = [
    [texts.TELESALE_JOB_CALL_JOB_OUTLINE_TITLE_TEXT, script?.outline],
    [texts.TELESALE_JOB_CALL_JOB_OBJECTIVE_TITLE_TEXT, isPartner ? script?.objective2 : script?.objective],
    [texts.TELESALE_JOB_CALL_JOB_GUIDE_TITLE_TEXT, script?.guide],
  ] as const;

  return (
    <>
      {isLowScreen() ? (
        <View style={theme.TELESALE_JOB_CALL_EXTRA_PAY_BLOCK_STYLE}>
          <JobExtraPay job={job} look="TELESALE_JOB_CALL" />
        </View>
      ) : null}
      {htmlParts.map(([title, html]) =>
        html ? (
          <FormPart key={title} label={title}>
            <View style={theme.TELESALE_JOB_CALL_FORM_PART_HTML_STYLE}>
              <Html html={EnquiryHelper.parse(html, contact.data)} />
            </View>
          </FormPart>
        ) : null,
      )}
      {link ? (
        <FormPart label={texts.TELESALE_JOB_CALL_JOB_MORE_INFORMATION_TITLE_TEXT}>
          <Touchable
            accessibilityRole="link"
            style={theme.TELESALE_JOB_CALL_FORM_PART_LINK_BLOCK_STYLE}
            onPress={() => onLinkModalShouldShow(link)}
          >
            <Text style={theme.TELESALE_JOB_CALL_FORM_PART_LINK_TEXT_STYLE}>{link}</Text>
          </Touchable>
        </FormPart>
      ) : null}
    </>
  );
}
