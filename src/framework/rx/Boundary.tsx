import { Component, type ReactNode } from 'react';

/** Hears of overlays that could not be drawn; the app says so to its user. */
export const overlayFaults = { tell: (_error: unknown): void => {} };

interface Props {
  children: ReactNode;
  onFault: (error: unknown) => void;
  /** Stands in the place of what could not be drawn. */
  instead?: ReactNode;
  /** What is drawn: once it is something else, it is worth another try. */
  of?: unknown;
}
interface State {
  hasFailed: boolean;
  of: unknown;
}

/** Keeps the fault of one piece from taking everything around it along. */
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
