import { Component, type ReactNode } from 'react';
import { G } from '../../framework';
import { Notice } from './Notice';

interface Props {
  children: ReactNode;
  /** Goes back; absent if there is no previous page. */
  onLeave?: () => void;
}

/** Error boundary for a single screen, so that the others keep working. */
export class ScreenBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError(): { hasFailed: boolean } {
    return { hasFailed: true };
  }
  override componentDidCatch(error: unknown): void {
    G.log.error('A screen could not be drawn', error);
  }

  override render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <Notice
        text={G.LANG.page_failed}
        action={G.LANG.retry}
        onPress={() => this.setState({ hasFailed: false })}
        onLeave={this.props.onLeave}
      />
    );
  }
}
