import { styleTable } from "./tokens";

export const jobCallFormStyles = styleTable({});
