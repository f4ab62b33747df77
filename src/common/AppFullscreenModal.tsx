import { LayerHost } from "kit/layers/LayerHost";
import type { LayerStack } from "kit/layers/LayerStack";
import { OutsidePressArea } from "kit/layers/OutsidePressArea";
import type { ReactNode } from "react";
import { useTheme } from "../themes/useTheme";
import { RenderErrorBlock } from "./RenderErrorBlock";
import { FullScreenStatusBarBlock } from "./StatusBarBlock";

interface Props {
  host: LayerStack;
  /** The application's screens. */
  children?: ReactNode;
}

const planes = ["form", "sheet"] as const;

/**
 * Renders the application's screens and the layers on top of them. Layers that open by themselves, such as the user
 * guide, are below those that the agent opens, such as sheets and pickers.
 */
export function AppFullscreenModal({ host, children }: Props) {
  const theme = useTheme();
  return (
    <LayerHost
      stack={host}
      planes={planes}
      backdropStyle={theme.FULLSCREEN_MODAL_BLOCK_STYLE}
      statusBar={<FullScreenStatusBarBlock />}
      renderFallback={(close) => (
        <>
          <OutsidePressArea onPressed={close} />
          <RenderErrorBlock onBackButtonPressed={close} />
        </>
      )}
    >
      {children}
    </LayerHost>
  );
}
