import { useCoreInstances } from "../../CoreInstances";
import type { SessionService } from "./SessionService";

/** Logs agents in and out. */
export const useSessionService = (): SessionService => useCoreInstances()().SessionService;
