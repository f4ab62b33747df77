import { styleTable } from "./tokens";

export const applicationStyles = styleTable({});
