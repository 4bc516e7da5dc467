import type { ReactNode } from 'react';
import { ke } from '../../../framework';
import { ChoicePanel } from '../../../ui/kit/ChoicePanel';
import { labelOf, perform, type Scene } from './operations';
import { type MenuPlace, type OperatedPost, type Operation, operationsOf, type Viewer } from './rights';

interface SheetProps extends MenuPlace, Pick<Scene, 'sharePress' | 'navigation' | 'isNav'> {
  visible?: boolean;
  close: () => void;
  postInfo?: OperatedPost;
  userInfo?: Viewer;
  change?: Scene['change'];
}

const AFTER_CLOSE_MS = 500;

/** The actions for a post, in a sheet at the bottom of the screen. */
export function PostOperationSheet(props: SheetProps): ReactNode {
  const { visible = false, close, postInfo: post, userInfo: viewer, change = () => {} } = props;
  if (!post || !viewer) return null;
  const operations = operationsOf(post, viewer, props);
  const choose = (operation: Operation): void => {
    // The sheet can still be pressed while it is closing.
    if (!visible) return;
    const run = () => perform(operation, { ...props, post, viewer, change });
    // The share panel replaces this sheet by itself.
    if (operation === 'share') return run();
    close();
    ke.setTimeout(run, AFTER_CLOSE_MS);
  };
  const choices = operations.map((operation) => ({
    title: labelOf(operation, post),
    isDestructive: operation === 'del',
    onPress: () => choose(operation),
  }));
  return <ChoicePanel open={visible} close={close} choices={choices} />;
}
