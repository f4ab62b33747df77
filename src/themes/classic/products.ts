import { styleTable } from "./tokens";

export const productStyles = styleTable({});
