import { Component, type ReactNode } from 'react';

/** Called for overlays that could not be drawn; the app shows the user a message. */
export const overlayFaults = { tell: (_error: unknown): void => {} };

interface Props {
  children: ReactNode;
  onFault: (error: unknown) => void;
  /** Shown instead of content that failed to render. */
  instead?: ReactNode;
  /** The data that is drawn: a change triggers another attempt. */
  of?: unknown;
}
interface State {
  hasFailed: boolean;
  of: unknown;
}

/** Error boundary: a failing component doesn't take down the ones around it. */
export class Boundary extends Component<Props, State> {
  override state: State = { hasFailed: false, of: this.props.of };

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }
  static getDerivedStateFromProps({ of }: Props, state: State): Partial<State> | null {
    return Object.is(of, state.of) ? null : { hasFailed: false, of };
  }
  override componentDidCatch(error: unknown): void {
    this.props.onFault(error);
  }
  override render(): ReactNode {
    return this.state.hasFailed ? this.props.instead : this.props.children;
  }
}
