// These screens share much of their code. Loaded one by one, the first page would have to bring what they share.
export { CallCenterCallinScreen } from "./callCenter/callin/CallCenterCallinScreen";
export { CallCenterCalloutScreen } from "./callCenter/callout/CallCenterCalloutScreen";
export { CallCallCenterScreen } from "./callCenter/log/CallCallCenterScreen";
export { CallKeyPadScreen } from "./callCenter/log/CallKeyPadScreen";
export { CallLogScreen } from "./telesale/callLog/CallLogScreen";
export { CallResultScreen } from "./telesale/callLog/result/CallResultScreen";
export { JobCallScreen } from "./telesale/jobCall/JobCallScreen";
export { JobCallPrepareScreen } from "./telesale/jobCall/prepare/JobCallPrepareScreen";
