import { styleTable } from "./tokens";

export const companyLeaderboardStyles = styleTable({});
