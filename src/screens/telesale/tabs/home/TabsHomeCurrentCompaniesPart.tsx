/*
 * Loads the user's current jobs, reduces them to their companies and shows these as a horizontal
 * row of logos. A tap hands the company to the parent, which decides what happens next. An app
 * event for changed job lists triggers a reload.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, ScrollView, Text } from "react-native";
import { getCurrentJobs } from "../../../../api/jobs";
import type { ListedJob } from "../../../../api/records/job";
import { useAppEvent } from "../../../../CoreInstances";
import { EventNames } from "../../../../constants/EventNames";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { HomePart } from "./HomePart";
import { useHomeRecord } from "./useHomeRecord";

/**
 * Just the fields of a job that describe its company, so the rest of the job is not part of what
 * the parent receives.
 */
type CurrentCompany = Pick<ListedJob, "company_id" | "company_name" | "company_logo">;

/** Returns the companies of the jobs without duplicates. Name and logo are those of the company's first job. */
const getUniqueCompanies = (jobs: CurrentCompany[]): CurrentCompany[] =>
  jobs.filter(({ company_id }, index) => jobs.findIndex((job) => job.company_id === company_id) === index);

interface Props {
  /**
   * Called with the entry that was pressed, including its name and logo, which may be missing.
   */
  onCurrentCompanyPressed: (company: CurrentCompany) => void;
}

/** Every company that the agent works for. */
export function TabsHomeCurrentCompaniesPart({ onCurrentCompanyPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // Uses a single request for the first page with a limit of 100 jobs. Several jobs can belong to
  // one company: jobs with the company ids 4, 7 and 4 give two entries, 4 and 7, in this order.
  const { record, loading, failed, reload } = useHomeRecord(async (token) =>
    getUniqueCompanies((await getCurrentJobs(token, { page: 1, limit: 100 })).jobs.data),
  );
  useAppEvent(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH, reload);

  // The check for `length` matters, because an empty array would still render an empty list, and
  // `HomePart` shows its empty text only for null or undefined children. `company_id` can be the
  // key because duplicates were removed before. A company without a logo shows its name instead,
  // and `?? undefined` is there because the name can be null, which the label does not accept.
  return (
    <HomePart
      title={texts.TELESALE_TABS_HOME_CURRENT_COMPANIES_TITLE_TEXT}
      loading={loading}
      failed={failed}
      emptyText={texts.TELESALE_TABS_HOME_CURRENT_COMPANIES_EMPTY_TITLE_TEXT}
      messageStyle={theme.TELESALE_TABS_HOME_COMPANY_LOADING_BLOCK_STYLE}
    >
      {record?.length ? (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={theme.TELESALE_TABS_HOME_COMPANY_LIST_BLOCK_STYLE}
          contentContainerStyle={theme.TELESALE_TABS_HOME_LIST_CONTENT_STYLE}
        >
          {record.map((company, index) => (
            <Touchable
              key={company.company_id}
              accessibilityLabel={company.company_name ?? undefined}
              style={[
                theme.TELESALE_TABS_HOME_COMPANY_LIST_ITEM_BLOCK_STYLE,
                index === 0 && theme.TELESALE_TABS_HOME_COMPANY_LIST_ITEM_FIRST_STYLE,
              ]}
              onPress={() => onCurrentCompanyPressed(company)}
            >
              {company.company_logo ? (
                <Image
                  source={{ uri: company.company_logo }}
                  resizeMode="contain"
                  style={theme.TELESALE_TABS_HOME_COMPANY_LIST_ITEM_IMAGE_STYLE}
                />
              ) : (
                <Text numberOfLines={4} style={theme.TELESALE_TABS_HOME_COMPANY_LIST_ITEM_NAME_STYLE}>
                  {company.company_name}
                </Text>
              )}
            </Touchable>
          ))}
        </ScrollView>
      ) : null}
    </HomePart>
  );
}
