import { Component, type ReactNode } from "react";

interface Props {
  children: ReactNode;
  /** Draws what shows in the place of children that could not be drawn; `retry` tries them again. */
  fallback: (retry: () => void) => ReactNode;
}

/** Keeps a fault in its children, such as a record that no screen expects, from taking everything away. */
export class ErrorBoundary extends Component<Props, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  private readonly retry = () => this.setState({ failed: false });

  render() {
    return this.state.failed ? this.props.fallback(this.retry) : this.props.children;
  }
}
