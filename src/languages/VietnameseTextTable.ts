import { application } from "./vn/application";
import { authentication } from "./vn/authentication";
import { callCenter } from "./vn/callCenter";
import { callLog } from "./vn/callLog";
import { company } from "./vn/company";
import { followingData } from "./vn/followingData";
import { intranet } from "./vn/intranet";
import { jobCall } from "./vn/jobCall";
import { jobs } from "./vn/jobs";
import { leaderboard } from "./vn/leaderboard";
import { notifications } from "./vn/notifications";
import { screenReaderTexts } from "./vn/screenReaderTexts";
import { shared } from "./vn/shared";
import { shell } from "./vn/shell";
import { tabs } from "./vn/tabs";
import { teams } from "./vn/teams";
import { unusedTexts } from "./vn/unusedTexts";
import { wallet } from "./vn/wallet";

export const VietnameseTextTable = {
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
