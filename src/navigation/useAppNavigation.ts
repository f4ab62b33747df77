import { useCoreInstances } from "../CoreInstances";
import type { NavigationService } from "./NavigationService";

/** Opens, replaces and leaves screens by route name. */
export const useAppNavigation = (): NavigationService => useCoreInstances()().NavigationService;
