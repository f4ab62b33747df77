import { application } from "./en/application";
import { authentication } from "./en/authentication";
import { callCenter } from "./en/callCenter";
import { callLog } from "./en/callLog";
import { company } from "./en/company";
import { followingData } from "./en/followingData";
import { intranet } from "./en/intranet";
import { jobCall } from "./en/jobCall";
import { jobs } from "./en/jobs";
import { leaderboard } from "./en/leaderboard";
import { notifications } from "./en/notifications";
import { screenReaderTexts } from "./en/screenReaderTexts";
import { shared } from "./en/shared";
import { shell } from "./en/shell";
import { tabs } from "./en/tabs";
import { teams } from "./en/teams";
import { unusedTexts } from "./en/unusedTexts";
import { wallet } from "./en/wallet";

export const EnglishTextTable = {
  ...shared,
  ...shell,
  ...screenReaderTexts,
  ...authentication,
  ...application,
  ...tabs,
  ...jobs,
  ...followingData,
  ...jobCall,
  ...callLog,
  ...callCenter,
  ...teams,
  ...wallet,
  ...notifications,
  ...leaderboard,
  ...company,
  ...intranet,
  ...unusedTexts,
};
