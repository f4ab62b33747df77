import { authentication } from "./authentication";
import { shared } from "./shared";
import { shell } from "./shell";
import { spoken } from "./spoken";

/** What an agent can read before the login; see `loadAreas`. */
export const beforeLogin = { ...shared, ...shell, ...spoken, ...authentication };
