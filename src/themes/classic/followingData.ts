import { styleTable } from "./tokens";

export const followingDataStyles = styleTable({});
