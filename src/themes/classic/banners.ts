import { styleTable } from "./tokens";

export const bannerStyles = styleTable({});
