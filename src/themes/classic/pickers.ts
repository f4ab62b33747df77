import { styleTable } from "./tokens";

export const pickerStyles = styleTable({});
