import { ErrorBoundary } from "kit/layers/ErrorBoundary";
import type { ReactNode } from "react";
import { RenderErrorBlock } from "../common/RenderErrorBlock";
import { useAppNavigation } from "./useAppNavigation";

/** Shows an error message with a Back button if a screen fails to render. The other screens stay usable. */
export function ScreenBoundary({ children }: { children: ReactNode }) {
  const navigation = useAppNavigation();
  return (
    <ErrorBoundary
      fallback={(retry) => (
        <RenderErrorBlock
          onBackButtonPressed={() => {
            navigation.goBack();
            // Tabs and the first screen stay mounted after `goBack`, so they are rendered again.
            retry();
          }}
        />
      )}
    >
      {children}
    </ErrorBoundary>
  );
}
