import type { ReactNode } from 'react';
import { G } from '../../../../framework';
import type { BubbleProps } from './bubble';
import { TextBubble } from './TextBubble';

/** An invitation to a closer relation. */
export function RelationBubble(props: BubbleProps): ReactNode {
  const { CRelationInvitation_Bubble: Invitation } = G;
  const { message, chat } = props;
  if (!Invitation) return <TextBubble {...props} />;
  const { remarkName, nickname } = chat.account.data;
  const RelationInvitation = { ...message.record, userName: remarkName || nickname };
  const user = { _id: message.isOwn ? G.accCtrl.data.uid : chat.room.rid, msgStatus: message.mark };
  return <Invitation currentMessage={{ RelationInvitation, user }} />;
}
