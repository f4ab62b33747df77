import { styleTable } from "./tokens";

export const tabStyles = styleTable({});
