/*
 * Takes over the options of the failed screen, so that its block and its way back keep working.
 * The header has an empty title, and the general error text fills the place of the content.
 */
import type { ScreenOptions } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { EmptyBlockComponent } from "./EmptyBlockComponent";
import { ScreenBlockComponent } from "./ScreenBlockComponent";
import { ScreenHeaderBlockComponent } from "./ScreenHeaderBlockComponent";
import { useHardwareBack } from "./useHardwareBack";

/** Replaces a screen that failed to render. Shows an error and a back button. */
export function BrokenScreenComponent(props: ScreenOptions) {
  const { Language } = useCorvexSdk();
  // Gets the same options as the header button, so both ways back lead to the same place.
  useHardwareBack(props);
  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent withHeader title="" onBackButtonPressed={props.onBackButtonPressed} />
      <EmptyBlockComponent emptyText={Language.getText("ALERT_GENERAL_ERROR_TEXT")} />
    </ScreenBlockComponent>
  );
}
