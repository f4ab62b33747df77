/*
 * Lays out the home tab and decides what happens when something in it is pressed. The parts load
 * their own data and report presses with the job, company or contact concerned; this component
 * turns them into navigation, an action sheet, a modal or an error. It holds no loaded data
 * itself, so pulling the tab down only emits events, to which the banners and the parts respond.
 * Whether a job is active decides between calling and reading: a press starts calling for an
 * active job and opens the details of a stopped one.
 */
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { Image, ScrollView, View } from "react-native";
import type { TryAgainContact } from "../../../../api/records/contact";
import type { ListedJob } from "../../../../api/records/job";
import { useAppEmit } from "../../../../CoreInstances";
import { BackButtonExit } from "../../../../common/BackButtonExit";
import { Banners } from "../../../../common/Banners";
import { useActionSheet } from "../../../../common/hooks/useActionSheet";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { useFullscreenContent } from "../../../../common/hooks/useFullscreenContent";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { EventNames } from "../../../../constants/EventNames";
import { RouteNames } from "../../../../constants/RouteNames";
import { ValidationHelper } from "../../../../helpers/ValidationHelper";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { JobFaqsModal } from "../../job/JobFaqsModal";
import { TabHeader } from "../TabHeader";
import { TabsHomeBalancePart } from "./TabsHomeBalancePart";
import { TabsHomeCallHistoryPart } from "./TabsHomeCallHistoryPart";
import { TabsHomeCallNumbersPart } from "./TabsHomeCallNumbersPart";
import { TabsHomeCurrentCompaniesPart } from "./TabsHomeCurrentCompaniesPart";
import { TabsHomeCurrentJobsPart } from "./TabsHomeCurrentJobsPart";
import { TabsHomeTryAgainPart } from "./TabsHomeTryAgainPart";

/**
 * Passed both to `Banners` and with the refresh event, so that the event names the same screen as
 * the banners shown here.
 */
const containScreen = "tab_home";

/** The home tab: the agent's balance, call statistics and current jobs. Each part loads its own data. */
export function TabsHomeScreen() {
  const texts = useTexts();
  const theme = useTheme();
  // Can be undefined. The balance is then shown, because only a user with a `partner_id` hides it.
  const user = useAuthenticatedData()?.user;
  const emit = useAppEmit();
  const navigation = useAppNavigation();
  const openActionSheet = useActionSheet();
  const showContent = useFullscreenContent();
  const { showError } = useAlerts();

  // Two events are needed, since the banners do not load through `useHomeRecord`, which listens to
  // the second one. Nothing is awaited: the pull-down indicator stays off, and each part shows its
  // own loading state.
  const onScreenRefresh = () => {
    emit(EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH, { containScreen });
    emit(EventNames.EVENT_NAME_TELESALE_TABS_HOME_SHOULD_REFRESH);
  };

  // Needs no more than the company's id, so it serves both the list of companies and the menu of a
  // job.
  const openCompany = ({ company_id }: Pick<ListedJob, "company_id">) =>
    navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL, { companyId: company_id });
  const openJob = ({ id }: ListedJob) =>
    navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: id });

  // Opens the screen that fits the type of the job: a standard job goes to the call preparation, a
  // following job to its list of data. For any other type, nothing happens.
  const startCalling = ({ id, type }: ListedJob) => {
    if (type === DomainConstants.JOB_KIND_STANDARD) {
      navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE, { jobId: id });
    } else if (type === DomainConstants.JOB_KIND_FOLLOWING) {
      navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA, { jobId: id });
    }
  };

  // Checks the number before navigating, so a contact such as one with the phone "none" leads to
  // an error and the agent stays on the home tab. Otherwise the contact is passed along, and the
  // call preparation starts with this contact.
  const onTryAgainDataPressedPressed = (contact: TryAgainContact) => {
    if (!ValidationHelper.checkPhoneNumber(contact.phone)) {
      showError(texts.TELESALE_TABS_HOME_TRY_AGAIN_DATA_ERROR_PHONE_INVALID_TEXT);
      return;
    }
    navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE, {
      jobId: contact.job_id,
      initialContact: contact,
    });
  };

  // Builds the menu of a job. The options are created first because their order, and whether
  // calling is offered, depend on the job's status.
  const onCurrentJobMenuButtonPressed = (job: ListedJob) => {
    const start = {
      title: texts.TELESALE_TABS_HOME_CURRENT_JOB_ACTION_SHEET_OPTION_START_CALL_TEXT,
      // Follows the same path as a press on an active job, so both open the same screen for a
      // given type.
      onPress: () => startCalling(job),
    };
    const company = {
      title: texts.TELESALE_TABS_HOME_CURRENT_JOB_ACTION_SHEET_OPTION_COMPANY_DETAILS_TEXT,
      onPress: () => openCompany(job),
    };
    const details = {
      title: texts.TELESALE_TABS_HOME_CURRENT_JOB_ACTION_SHEET_OPTION_JOB_DETAILS_TEXT,
      onPress: () => openJob(job),
    };
    // An active job offers start, company, details; a stopped one offers details, company. FAQs
    // and leaderboard follow in both cases. If the company has no name, the parentheses in the
    // title stay empty.
    openActionSheet(
      `${job.title} (${job.company_name ?? ""})`,
      [
        ...(job.status ? [start, company, details] : [details, company]),
        {
          title: texts.TELESALE_TABS_HOME_CURRENT_JOB_ACTION_SHEET_OPTION_JOB_FAQS_TEXT,
          // The modal is shown above the tab, not as a screen of its own, and closes itself
          // through `onDismiss`.
          onPress: () => showContent((onDismiss) => <JobFaqsModal jobId={job.id} onDismiss={onDismiss} />),
        },
        {
          title: texts.TELESALE_TABS_HOME_CURRENT_JOB_ACTION_SHEET_OPTION_JOB_LEADERBOARD_TEXT,
          onPress: () =>
            navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN, { jobId: job.id }),
        },
      ],
      texts.TELESALE_TABS_HOME_CURRENT_JOB_ACTION_SHEET_OPTION_CANCEL_TEXT,
    );
  };

  return (
    <BackButtonExit>
      <View style={theme.SCREEN_BLOCK_STYLE}>
        <TabHeader
          look="TELESALE_TABS_HOME"
          content={
            <Image source={theme.IMAGE_LOGO} style={theme.TELESALE_TABS_HOME_HEADER_CONTENT_IMAGE_STYLE} />
          }
          rightButton={
            <Image
              source={theme.IMAGE_EXPLORE}
              style={theme.TELESALE_TABS_HOME_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
            />
          }
          rightButtonLabel={texts.TELESALE_INTRANET_FEED_LIST_TITLE_TEXT}
          onRightButtonPressed={() =>
            navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_LIST)
          }
        />
        <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
          <ScrollView
            showsVerticalScrollIndicator={false}
            style={theme.TELESALE_TABS_HOME_BLOCK_STYLE}
            refreshControl={<RefreshControl refreshing={false} onRefresh={onScreenRefresh} />}
          >
            <Banners section={DomainConstants.BANNER_SECTION_TYPE_HOME} containScreen={containScreen} />
            <View style={theme.TELESALE_TABS_HOME_PARTS_BLOCK_STYLE}>
              {user?.partner_id ? null : <TabsHomeBalancePart />}
              <TabsHomeCallNumbersPart />
              <TabsHomeCallHistoryPart />
              <TabsHomeCurrentCompaniesPart onCurrentCompanyPressed={openCompany} />
              <TabsHomeTryAgainPart onTryAgainDataPressedPressed={onTryAgainDataPressedPressed} />
              <TabsHomeCurrentJobsPart
                onCurrentJobPressed={(job) => (job.status ? startCalling(job) : openJob(job))}
                onCurrentJobMenuButtonPressed={onCurrentJobMenuButtonPressed}
              />
            </View>
          </ScrollView>
        </View>
      </View>
    </BackButtonExit>
  );
}
