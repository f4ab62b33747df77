import { EventEmitter } from "expo";
import { LayerStack } from "kit/layers/LayerStack";
import { loadCode } from "kit/sdk/loadCode";
import type { AppEvents, CoreInstances } from "./CoreInstances";
import { NavigationService } from "./navigation/NavigationService";
import { RootOverlay } from "./overlays/RootOverlay";
import { updateKyc, updatePassword, userGuide, userPopup } from "./overlays/rootOverlays";
import { OverlayChain } from "./services/OverlayChain";
import { SessionService } from "./services/session/SessionService";
import { provideInstance } from "./services/waitForInstance";
import type { AppStore } from "./store/createAppStore";

/** Creates the shared instances. The application does this once, and each test creates its own. */
export function createCoreInstances(store: AppStore) {
  const getCoreInstances = () => ({ ...instances });
  const layers = new LayerStack();
  const instances: CoreInstances = {
    EventEmitter: new EventEmitter<AppEvents>(),
    SipCore: null,
    CorvexSdk: null,
    loadCorvexSdk: async () => {
      const { createCorvexSdk } = await loadCode(() => import("./common/createCorvexSdk"));
      const sdk = instances.CorvexSdk ?? createCorvexSdk(store);
      if (!instances.CorvexSdk) provideInstance(instances, "CorvexSdk", sdk);
      return sdk;
    },
    TesselSdk: null,
    loadTesselSdk: async () => {
      const { createTesselSdk } = await loadCode(() => import("./common/createTesselSdk"));
      instances.TesselSdk ??= createTesselSdk(store);
      return instances.TesselSdk;
    },
    NavigationService: new NavigationService(),
    SessionService: new SessionService(getCoreInstances, store),
    AppFullscreenModal: layers,
    UserGuide: new RootOverlay(userGuide, store, layers),
    UpdateKyc: new RootOverlay(updateKyc, store, layers),
    UpdatePassword: new RootOverlay(updatePassword, store, layers),
    UserPopup: new RootOverlay(userPopup, store, layers),
    userInitialStart: () => overlayChain.start(),
  };
  const overlayChain = new OverlayChain(getCoreInstances, store);
  return { instances, getCoreInstances };
}
