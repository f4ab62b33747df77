/*
 * Loads the company named in the route and shows its details above a list of its jobs. The details
 * are passed to the list as its header, so they belong to the list and not to a fixed area above
 * it. While the company is loading, or if there is none, a block with the loading state, the error
 * or a text takes the place of both. The same refresh function serves the list and that block.
 */
import { useRecord } from "kit/hooks/useRecord";
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import { getCompany } from "../../../api/jobs";
import type { Company } from "../../../api/records/job";
import { nullIfRejected } from "../../../api/request";
import { BackHeader } from "../../../common/BackHeader";
import { useCompanyChat } from "../../../common/hooks/useCompanyChat";
import { ImageWithDefault } from "../../../common/ImageWithDefault";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { NoRecordBlock } from "../../../common/NoRecordBlock";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { JobList } from "../job/JobList";
import { useJobActions } from "../job/useJobActions";

/** A client company and its jobs. */
export function CompanyDetailScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const token = useToken();
  const { companyId } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL);
  // A reply without a company ends up as null, the same as no reply, so the drawing code has a
  // single case for "nothing to show".
  const {
    record,
    loading,
    error,
    refresh: onRefreshCompanyDetails,
  } = useRecord(async () => (await nullIfRejected(getCompany(token, companyId)))?.company ?? null, companyId);
  // These props are spread last on the `JobList`, so they would win over a prop of the same name
  // written before them.
  const actions = useJobActions("COMPANY_DETAIL");
  // The company fields of the jobs may be missing or different, so this company's name and logo replace them.
  const jobs = record?.jobs?.map((job) => ({ ...job, company_name: record.name, company_logo: record.logo }));

  // A company counts as shown only when it is present and not loading. During a refresh that sets
  // `loading`, the list is therefore removed and built again afterwards, which loses any state it
  // held. A company without a `jobs` field still gets the list, with an empty array, because the
  // header must appear.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_COMPANY_DETAIL" title={texts.TELESALE_COMPANY_DETAIL_TITLE_TEXT} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {record && !loading ? (
          <View style={theme.TELESALE_COMPANY_DETAIL_CONTENT_BLOCK_STYLE}>
            <JobList
              style={theme.TELESALE_COMPANY_DETAIL_SCROLL_BLOCK_STYLE}
              listStyle={[
                theme.TELESALE_COMPANY_DETAIL_SCROLL_CONTAINER_STYLE,
                theme.TELESALE_COMPANY_DETAIL_JOB_LIST_BLOCK_STYLE,
              ]}
              jobs={jobs ?? []}
              header={<CompanyInformation company={record} />}
              onRefresh={onRefreshCompanyDetails}
              {...actions}
            />
          </View>
        ) : (
          <NoRecordBlock
            loading={loading}
            error={error}
            emptyText={texts.TELESALE_COMPANY_DETAIL_EMPTY_TEXT}
            onRefresh={onRefreshCompanyDetails}
          />
        )}
      </View>
    </View>
  );
}

/**
 * Draws the header of the job list: logo, name, chat button and the title above the jobs. It also
 * shows the text for a company without jobs, which covers both a missing and an empty `jobs`
 * field, so the header stays visible together with that text.
 */
function CompanyInformation({ company }: { company: Company }) {
  const texts = useTexts();
  const theme = useTheme();
  // A company that is not ready to chat and a failed attempt deliberately share one text here;
  // only a missing connection has its own. The hook is called once per drawing and returns the
  // handler, which receives the company's id when the button is pressed.
  const onStartChatButtonPressed = useCompanyChat({
    notConnected: texts.TELESALE_COMPANY_DETAIL_START_CHAT_NOT_CONNECTED_ERROR_TEXT,
    notReady: texts.TELESALE_COMPANY_DETAIL_START_CHAT_NOT_EXISTED_ERROR_TEXT,
    failed: texts.TELESALE_COMPANY_DETAIL_START_CHAT_NOT_EXISTED_ERROR_TEXT,
  });
  // The extra logo style applies when `logo` is missing or an empty string; otherwise the
  // condition gives a falsy entry, which React Native ignores in a style list.
  return (
    <>
      <View style={theme.TELESALE_COMPANY_DETAIL_TOP_BLOCK_STYLE}>
        <View
          style={[
            theme.TELESALE_COMPANY_DETAIL_LOGO_STYLE,
            !company.logo && theme.TELESALE_COMPANY_DETAIL_NO_LOGO_STYLE,
          ]}
        >
          <ImageWithDefault source={{ uri: company.logo }} />
        </View>
        <View style={theme.TELESALE_COMPANY_DETAIL_INFORMATION_BLOCK_STYLE}>
          <Text style={theme.TELESALE_COMPANY_DETAIL_NAME_STYLE}>{company.name}</Text>
          <Touchable
            style={theme.TELESALE_COMPANY_DETAIL_START_CHAT_BUTTON_BLOCK_STYLE}
            onPress={() => onStartChatButtonPressed(company.id)}
          >
            <Text style={theme.TELESALE_COMPANY_DETAIL_START_CHAT_BUTTON_TEXT_STYLE}>
              {texts.TELESALE_COMPANY_DETAIL_START_CHAT_TITLE_TEXT}
            </Text>
          </Touchable>
        </View>
      </View>
      <Text accessibilityRole="header" style={theme.TELESALE_COMPANY_DETAIL_LABEL_TEXT_STYLE}>
        {texts.TELESALE_COMPANY_DETAIL_JOB_LIST_TITLE_TEXT}
      </Text>
      {company.jobs?.length ? null : (
        <View style={theme.TELESALE_COMPANY_DETAIL_JOB_LIST_EMPTY_BLOCK_STYLE}>
          <MiddleBlock text={texts.TELESALE_COMPANY_DETAIL_JOB_LIST_EMPTY_TEXT} />
        </View>
      )}
    </>
  );
}
