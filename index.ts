import { registerRootComponent } from "expo";
import "kit/platform/device/reachability";
import { announceBackgroundMessages } from "kit/platform/notices/backgroundMessages";
import { AppDescriptor } from "./src/AppDescriptor";
import { AppRoot } from "./src/AppRoot";

announceBackgroundMessages(AppDescriptor.displayName);
registerRootComponent(AppRoot);
