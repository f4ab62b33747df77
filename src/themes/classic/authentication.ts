import { styleTable } from "./tokens";

export const authenticationStyles = styleTable({});
