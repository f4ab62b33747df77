import { styleTable } from "./tokens";

export const jobPrepareStyles = styleTable({});
