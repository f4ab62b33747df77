import { styleTable } from "./tokens";

export const overlayStyles = styleTable({});
