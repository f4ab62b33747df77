import { FilterSwitch } from "../../../common/FilterSwitch";
import { DomainConstants } from "../../../constants/DomainConstants";
import { useTexts } from "../../../languages/useTexts";

const { JOB_FOLLOWING_DATA_FILTER_TYPE_FOLLOWING: following, JOB_FOLLOWING_DATA_FILTER_TYPE_POOL: pool } =
  DomainConstants;

export type FollowingDataTab = typeof following | typeof pool;

interface Props {
  filter: FollowingDataTab;
  /** Runs on every press, even on the current tab, which is then reloaded. */
  onFilterChanged: (filter: FollowingDataTab) => void;
}

/** The tabs for the contacts that the agent follows and for the pool. */
export function JobFollowingDataFilter(props: Props) {
  const texts = useTexts();
  return (
    <FilterSwitch
      look="TELESALE_JOB_FOLLOWING_DATA_FILTER"
      options={[
        { value: following, title: texts.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_FOLLOWING_TITLE_TEXT },
        { value: pool, title: texts.TELESALE_JOB_FOLLOWING_DATA_FILTER_BUTTON_POOL_TITLE_TEXT },
      ]}
      {...props}
    />
  );
}
