import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { Avatar, ButtonShell, du, getBottomSpace } from '../../../ui';
import { BACKGROUND, DIVIDER, GREY_550 } from '../../../ui/colours';
import { authorOf, type Post } from '../post';
import { CommentModal, type CommentModalHandle } from './CommentModal';
import { CommentType, type Target } from './comments';

export interface CommentBarHandle {
  /** Opens the comment field, for the post or to answer a comment. */
  write(to?: Target): void;
}
interface CommentBarProps {
  ref?: Ref<CommentBarHandle>;
  post: Post;
  /** For use below a video. */
  isDark?: boolean;
  /** Called with the comment that was answered, if any. */
  onSent?: (answered?: Target) => void;
  /** Shown at the end of the bar. */
  children?: ReactNode;
}

/** The bar at the bottom of a post that opens the comment field. */
export function CommentBar({ ref, post, isDark, onSent, children }: CommentBarProps): ReactNode {
  const sheet = useRef<CommentModalHandle>(null);
  const [target, setTarget] = useState<Target>();
  const write = (to?: Target): void => {
    setTarget(to);
    sheet.current?.show();
  };
  useImperativeHandle(ref, () => ({ write }));
  const { id, createAccountId, circleId, gambitIdList } = post;
  const invitation = isDark ? G.LANG.comment_input_placeholder : G.LANG.comment_v2;
  return (
    <View style={[BAR, isDark ? ON_BLACK : ON_WHITE]}>
      {!isDark && <Avatar data={G.accCtrl.accountInfoCtrl} size={64} disableOnPress />}
      <ButtonShell aria-label={invitation} style={[PILL, isDark && DARK_PILL]} onPress={() => write()}>
        <Text style={{ fontSize: du(28), color: isDark ? 'rgba(255,255,255,0.6)' : GREY_550 }}>{invitation}</Text>
        {isDark && <Image source="icon_photo" resizeMode="contain" tintColor="#FFF" style={PHOTO} />}
      </ButtonShell>
      {children}
      <CommentModal
        ref={sheet}
        isReply={!!target}
        replayName={target?.name ?? authorOf(post).nickname}
        commentParam={{
          postId: id,
          circleId,
          gambitIdList,
          id: target?.id ?? id,
          type: target?.type ?? CommentType.toPost,
          accountId: target?.accountId ?? createAccountId,
        }}
        onCommentEnd={() => {
          setTarget((now) => (now === target ? undefined : now));
          onSent?.(target);
        }}
      />
    </View>
  );
}

const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  paddingHorizontal: du(28),
  paddingTop: du(16),
  paddingBottom: getBottomSpace() + du(16),
} as const;
const ON_WHITE = { backgroundColor: '#FFF', borderTopWidth: 0.5, borderTopColor: DIVIDER };
const ON_BLACK = { backgroundColor: '#000' };
const PHOTO = { width: du(40), height: du(40), opacity: 0.6 };
const PILL = {
  flex: 1,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  height: du(76),
  paddingHorizontal: du(30),
  borderRadius: du(38),
  backgroundColor: BACKGROUND,
} as const;
const DARK_PILL = { backgroundColor: 'rgba(255,255,255,0.16)' };
