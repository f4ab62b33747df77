import { FilterSwitch } from "../../../../common/FilterSwitch";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { useTexts } from "../../../../languages/useTexts";

const { JOB_TYPE_PENDING: pending, JOB_TYPE_INVITED: invited } = DomainConstants;

export type JobFilter = typeof pending | typeof invited;

interface Props {
  filter: JobFilter;
  /** Runs on every press, even on the selected filter. */
  onFilterChanged: (filter: JobFilter) => void;
}

/** Switches between subscriptions that the company has not approved yet and invitations to the agent. */
export function TabsJobFilter(props: Props) {
  const texts = useTexts();
  return (
    <FilterSwitch
      look="TELESALE_TABS_JOB_FILTER"
      options={[
        { value: pending, title: texts.TELESALE_TABS_JOB_FILTER_BUTTON_PENDING_TITLE_TEXT },
        { value: invited, title: texts.TELESALE_TABS_JOB_FILTER_BUTTON_INVITED_TITLE_TEXT },
      ]}
      {...props}
    />
  );
}
