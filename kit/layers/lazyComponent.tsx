import { type ComponentType, useEffect, useState } from "react";
import { loadCode } from "../sdk/loadCode";

const EmptyPlaceholder = () => null;

/**
 * A lazy-loaded component. Its code is loaded on the first render, or earlier with `load`. It does not use `Suspense`,
 * because React would show the placeholder for at least 300 ms. Code that is already loaded renders at once.
 */
export function lazyComponent<Props extends object>(
  importComponent: () => Promise<ComponentType<Props>>,
  Placeholder: ComponentType = EmptyPlaceholder,
) {
  let loadedComponent: ComponentType<Props> | null = null;
  let loadPromise: Promise<ComponentType<Props>> | null = null;

  const load = () => {
    loadPromise ??= loadCode(importComponent).then(
      (component) => {
        loadedComponent = component;
        return component;
      },
      (error) => {
        loadPromise = null;
        throw error;
      },
    );
    return loadPromise;
  };

  function LazyComponent(props: Props) {
    const [Component, setComponent] = useState(() => loadedComponent);
    const [failure, setFailure] = useState<{ error: unknown } | null>(null);
    useEffect(() => {
      if (!Component)
        load().then(
          (component) => setComponent(() => component),
          (error) => setFailure({ error }),
        );
    }, [Component]);

    if (failure) throw failure.error;
    return Component ? <Component {...props} /> : <Placeholder />;
  }

  return Object.assign(LazyComponent, { load });
}
