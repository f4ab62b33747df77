import { styleTable } from "./tokens";

export const jobStyles = styleTable({});
