import { ErrorBoundary } from "kit/layers/ErrorBoundary";
import type { ReactNode } from "react";
import { BrokenBlock } from "../common/BrokenBlock";
import { useAppNavigation } from "./useAppNavigation";

/** Keeps a fault in a screen from taking the others away. */
export function ScreenBoundary({ children }: { children: ReactNode }) {
  const navigation = useAppNavigation();
  return (
    <ErrorBoundary
      fallback={(retry) => (
        <BrokenBlock
          onBackButtonPressed={() => {
            navigation.goBack();
            // A tab stays, and the first screen has nothing below it.
            retry();
          }}
        />
      )}
    >
      {children}
    </ErrorBoundary>
  );
}
