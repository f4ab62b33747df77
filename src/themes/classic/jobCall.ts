import { styleTable } from "./tokens";

export const jobCallStyles = styleTable({});
