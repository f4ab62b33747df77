import { EventEmitter } from "expo";
import type { AppEvents, CoreInstances } from "./CoreInstances";
import { FullscreenContent } from "./common/AppFullscreenModal";
import { NavigationService } from "./navigation/NavigationService";
import { OverlayChain } from "./services/OverlayChain";
import { SessionService } from "./services/session/SessionService";
import type { AppStore } from "./store/createAppStore";

/** The one bundle of instances, as it stands while the application runs. */
export function createCoreInstances(store: AppStore) {
  const getCoreInstances = () => ({ ...instances });
  const instances: CoreInstances = {
    EventEmitter: new EventEmitter<AppEvents>(),
    SipCore: null,
    NavigationService: new NavigationService(),
    SessionService: new SessionService(getCoreInstances, store),
    AppFullscreenModal: new FullscreenContent(),
    UserGuide: null,
    UpdateKyc: null,
    UpdatePassword: null,
    UserPopup: null,
    userInitialStart: () => overlays.start(),
  };
  const overlays = new OverlayChain(getCoreInstances, store);
  return { instances, getCoreInstances };
}
