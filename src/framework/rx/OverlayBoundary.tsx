import { Component, type ReactNode } from 'react';

/** Hears of overlays that could not be drawn; the app says so to its user. */
export const overlayFaults = { tell: (_error: unknown): void => {} };

interface Props {
  children: ReactNode;
  /** Takes away what could not be drawn. */
  onFault: (error: unknown) => void;
}

/** Keeps the fault of one overlay from taking the whole app with it. */
export class OverlayBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError(): { hasFailed: boolean } {
    return { hasFailed: true };
  }
  override componentDidCatch(error: unknown): void {
    this.props.onFault(error);
  }
  override render(): ReactNode {
    return this.state.hasFailed ? null : this.props.children;
  }
}
