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
            // `goBack` does not unmount tabs and the first screen. Without a retry, they would keep showing the error.
            retry();
          }}
        />
      )}
    >
      {children}
    </ErrorBoundary>
  );
}
