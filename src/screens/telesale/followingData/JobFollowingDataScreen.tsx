/*
 * Loads the job named by the route and lets the agent move between two lists of its contacts. The
 * header holds the tab and the filter switch, and the body passes both down to whichever section
 * is showing, along with the loaded job. Each section reports a pressed contact back here, where
 * the phone number is checked before the call preparation screen opens. Until the job has loaded,
 * or when it is disabled, a message takes the place of the lists.
 */
import { useState } from "react";
import { Platform, Switch, View } from "react-native";
import type { Contact } from "../../../api/records/contact";
import { BackHeader } from "../../../common/BackHeader";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useCompanyChat } from "../../../common/hooks/useCompanyChat";
import { useJob } from "../../../common/hooks/useJob";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { NoRecordBlock } from "../../../common/NoRecordBlock";
import { DomainConstants } from "../../../constants/DomainConstants";
import { RouteNames } from "../../../constants/RouteNames";
import { ValidationHelper } from "../../../helpers/ValidationHelper";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useTheme } from "../../../themes/useTheme";
import { FollowingSection } from "./FollowingSection";
import { type FollowingDataTab, JobFollowingDataFilter } from "./JobFollowingDataFilter";
import { PoolSection } from "./PoolSection";

/**
 * Serves both as the first tab and as the test that picks the section; a tab with another value
 * shows the pool.
 */
const following = DomainConstants.JOB_FOLLOWING_DATA_FILTER_TYPE_FOLLOWING;

/**
 * For jobs of the kind "following", in which agents choose whom to call. Shows the contacts that the agent follows and
 * those in the pool.
 */
export function JobFollowingDataScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const { showError } = useAlerts();
  const { jobId } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA);
  const { job, loading, error, reload } = useJob(jobId);
  // Kept here and not in the sections, so the switch keeps its position when a tab press discards
  // the state of the section.
  const [showFollowingFilter, setShowFollowingFilter] = useState(false);
  // Every press on a tab, even on the current one, increases `visit`. That resets the filters and reloads the list.
  const [{ tab, visit }, setTab] = useState<{ tab: FollowingDataTab; visit: number }>({
    tab: following,
    visit: 0,
  });

  // The hook has to run on every render, before the job is known, so the company's id is passed at
  // the press instead.
  const onStartChatWithCompanyButtonPressed = useCompanyChat({
    notReady: texts.TELESALE_JOB_FOLLOWING_DATA_CHAT_WITH_COMPANY_NOT_READY_ERROR_TEXT,
    failed: texts.TELESALE_JOB_FOLLOWING_DATA_CHAT_WITH_COMPANY_GENERAL_ERROR_TEXT,
  });

  // Both sections share this handler. The whole contact goes with the job's id, so the next screen
  // has a contact to start with.
  const onContactPressed = (contact: Contact) => {
    if (!ValidationHelper.checkPhoneNumber(contact.phone)) {
      showError(texts.TELESALE_JOB_FOLLOWING_DATA_PHONE_INVALID_ERROR_TEXT);
      return;
    }
    navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE, {
      jobId,
      initialContact: contact,
    });
  };

  const renderContent = () => {
    // A failed load also ends here, because the job is then still missing. Below this check the
    // job exists, which the sections rely on. A reload that sets `loading` removes the section,
    // and its filters with it.
    if (loading || !job) {
      return (
        <NoRecordBlock
          loading={loading}
          error={error}
          emptyText={texts.TELESALE_JOB_FOLLOWING_DATA_JOB_EMPTY_TEXT}
          onRefresh={reload}
        />
      );
    }
    // Any falsy status counts as disabled, including a status that is absent from the record.
    if (!job.status) {
      return (
        <MiddleBlock
          text={texts.TELESALE_JOB_FOLLOWING_DATA_JOB_DIABLED_TEXT}
          buttonText={texts.TELESALE_JOB_FOLLOWING_DATA_CHAT_WITH_COMPANY_EMPTY_TEXT}
          onButtonPressed={() => onStartChatWithCompanyButtonPressed(job.company_id)}
          onRefresh={reload}
        />
      );
    }
    // Both components take the same props, so one element serves both. Pressing the current tab
    // leaves `Section` the same, and only the new key, for example 1 after 0, makes React mount it
    // afresh.
    const Section = tab === following ? FollowingSection : PoolSection;
    return (
      <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_BLOCK_STYLE}>
        <Section
          key={visit}
          job={job}
          showsFilter={showFollowingFilter}
          onContactPressed={onContactPressed}
        />
      </View>
    );
  };

  // The header is outside `renderContent`, so the tabs and the switch stay in place while the job
  // loads or fails.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_JOB_FOLLOWING_DATA"
        content={
          <JobFollowingDataFilter
            filter={tab}
            onFilterChanged={(pressed) => setTab({ tab: pressed, visit: visit + 1 })}
          />
        }
        rightButton={
          <Switch
            {...theme.TELESALE_JOB_FOLLOWING_DATA_HEADER_RIGHT_BUTTON_SWITCH_PROPS_STYLE}
            accessibilityLabel={texts.SPOKEN_FILTER_TEXT}
            style={[
              theme.TELESALE_JOB_FOLLOWING_DATA_HEADER_RIGHT_BUTTON_SWITCH_STYLE,
              Platform.OS === "ios" && theme.TELESALE_JOB_FOLLOWING_DATA_HEADER_RIGHT_BUTTON_SWITCH_IOS_STYLE,
            ]}
            value={showFollowingFilter}
            onValueChange={setShowFollowingFilter}
          />
        }
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>{renderContent()}</View>
    </View>
  );
}
