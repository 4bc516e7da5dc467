import type { ReactNode } from 'react';
import { screen, View } from '../../../framework/rx';
import { du, SlidingPanel } from '../../../ui';
import { Discussion } from '../comments/Discussion';
import type { Post } from '../post';

interface CommentDialogProps {
  post: Post;
  isOpen: boolean;
  close: () => void;
}
const HEIGHT = screen.height * 0.64;

/** The comments on a video, over its lower part. */
export const CommentDialog = ({ post, isOpen, close }: CommentDialogProps): ReactNode => (
  <SlidingPanel open={isOpen} close={close} type="vertical" boxStyle={BOX}>
    <View style={{ width: '100%', height: HEIGHT }}>
      <Discussion key={post.id} post={post} />
    </View>
  </SlidingPanel>
);
const BOX = { borderTopLeftRadius: du(28), borderTopRightRadius: du(28), overflow: 'hidden' } as const;
