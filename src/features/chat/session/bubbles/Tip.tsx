import type { ReactNode } from 'react';
import { G, ke } from '../../../../framework';
import { Text, View } from '../../../../framework/rx';
import { SendStatus } from '../../../../model/social/chatKinds';
import { relationNames, relationTextColours } from '../../../../model/social/relations';
import { du, LinkedText } from '../../../../ui';
import { GREY_550 } from '../../../../ui/colours';
import { opens } from '../../../../ui/pages/opens';
import type { Conversation } from '../Conversation';
import { ACCENT } from '../look';
import { reportUser } from '../reportUser';
import { isNotice, type Shown } from '../shown';
import { RelationBadge } from './RelationBadge';

interface TipProps {
  message: Pick<Shown, 'isOwn' | 'record' | 'status'> & { kind: string };
  chat: Pick<Conversation, 'isAnonymous' | 'user'>;
}

const LINK = { color: ACCENT } as const;
const Words = ({ text, links = {} }: { text: string; links?: Record<string, () => void> }): ReactNode => (
  <LinkedText text={text} links={links} style="CBubble_MessageTips_Text" linkStyle={LINK} />
);

const ILLEGAL = {
  TEXT: 'chat_illegal_text',
  IMAGE: 'chat_illegal_picture',
  VIDEO: 'chat_illegal_video',
  VOICE: 'chat_illegal_audio',
} as const;

function Refused({ message: { kind } }: TipProps): ReactNode {
  const text = (ILLEGAL as Partial<typeof ILLEGAL>)[kind as keyof typeof ILLEGAL];
  return text && <Words text={G.LANG[text]} links={{ [G.LANG.about_userAgreement]: opens('UserAgreement') }} />;
}
function Suspicious({ message, chat }: TipProps): ReactNode {
  if (message.isOwn) return null;
  const { anti_fraud_tips, report_now } = G.LANG;
  const report = () => reportUser(chat.user, chat.isAnonymous);
  return <Words text={`${anti_fraud_tips} ${report_now}`} links={{ [report_now]: report }} />;
}
function Greeting({ message }: TipProps): ReactNode {
  const { expand_greet_hint1: theirs, expand_greet_hint2: mine, expand } = G.LANG;
  return <Words text={message.isOwn ? mine : theirs} links={{ [expand]: opens('CExpandedCardWall') }} />;
}
/** The two users have started a relation. */
function Related({ message }: TipProps): ReactNode {
  const type = String((message.record as { relationType?: unknown } | undefined)?.relationType ?? '');
  const relation = relationNames[type];
  if (!relation) return null;
  const { intimacy_user_become_relation, intimacy__user_become_relation_1, intimacy__user_become_relation_2 } = G.LANG;
  return (
    <View style={RELATED}>
      <LinkedText
        text={ke.STR.placeholder(intimacy_user_become_relation, { relation })}
        links={{ [relation]: () => {} }}
        style={RELATED_WORDS}
        linkStyle={{ fontWeight: '600', color: relationTextColours[type] }}
      />
      <Text style={RELATED_WORDS}>{intimacy__user_become_relation_1}</Text>
      <RelationBadge type={type} />
      {G.appInfo.isCN && <Text style={RELATED_WORDS}>{intimacy__user_become_relation_2}</Text>}
    </View>
  );
}
/** Looks like the other explanations, around several pieces. */
const RELATED = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'center',
  alignSelf: 'center',
  columnGap: du(10),
  rowGap: du(4),
  maxWidth: '80%',
  marginTop: du(14),
} as const;
const RELATED_WORDS = { fontSize: du(24), lineHeight: du(34), textAlign: 'center', color: GREY_550 } as const;

/** Explanations below messages with a special delivery state. */
const TIPS: Readonly<Record<number, ((props: TipProps) => ReactNode) | undefined>> = {
  [SendStatus.Rejceted]: Refused,
  [SendStatus.ChatLimited]: () => <Words text={G.LANG.new_user_chat_restrictions_tips} />,
  [SendStatus.Sensitive]: Suspicious,
  [SendStatus.Start]: () => <Words text={G.LANG.star_light_up_favorability} />,
  [SendStatus.Expanded]: Greeting,
  [SendStatus.RelationInvitationAgree]: Related,
};

export function Tip(props: TipProps): ReactNode {
  const Comp = TIPS[props.message.status];
  return Comp && !isNotice(props.message) ? <Comp {...props} /> : null;
}
