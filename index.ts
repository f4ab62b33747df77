import { registerRootComponent } from "expo";
import { setSoundMode } from "kit/platform/call/soundMode";
import "kit/platform/device/reachability";
import { notifyOfBackgroundMessages } from "kit/platform/notifications/backgroundMessages";
import { AppDescriptor } from "./src/AppDescriptor";
import { AppRoot } from "./src/AppRoot";

// The audio mode must be set before the first call, because iPhones return to the previous mode after each call.
void setSoundMode("playing");
notifyOfBackgroundMessages(AppDescriptor.displayName);
registerRootComponent(AppRoot);
