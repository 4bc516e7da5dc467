import { type ReactNode, useRef, useState } from 'react';
import { G } from '../../framework';
import { InPanel, screen, Text, useHear, View } from '../../framework/rx';
import {
  ButtonShell,
  du,
  FramedAvatar,
  LoadingToast,
  type LoadingToastHandle,
  PagedList,
  SlidingPanel,
} from '../../ui';
import { GREY_850, VIOLET_BACKGROUND, VIOLET_TEXT } from '../../ui/colours';
import { reportNewChat } from '../../ui/community/reportNewChat';
import { nameOf } from '../../ui/people/user';
import { idOf, mayShare, shareWith } from './share';
import { type Friend, type Subject, subjectOf } from './subjects';

const PAGE_SIZE = 10;

/** A list of friends with whom something can be shared. */
export function FriendsDrawer(): ReactNode {
  const [subject, setSubject] = useState<Subject>();
  const [isOpen, setOpen] = useState(false);
  const note = useRef<LoadingToastHandle>(null);
  useHear({
    OPEN_SHARE_PANE(shared) {
      // Only one panel can be open.
      if (G.isPickerOpen) return;
      setSubject(subjectOf(shared));
      setOpen(true);
    },
  });
  const close = () => setOpen(false);
  const dismiss = () => {
    subject?.shareState?.(false);
    close();
  };
  useHear({
    MODAL_CLOSE: close,
    SoulMeetMatch_Success: close,
    // The shared content may have been deleted.
    event_close_detail_page: close,
  });
  return (
    <SlidingPanel open={isOpen} close={dismiss} type="vertical" boxStyle={SHEET}>
      <Text role="heading" style={TITLE}>
        {G.LANG.share_friend}
      </Text>
      {subject && (
        <PagedList<Friend>
          firstShowSpinner={false}
          style={{ width: '100%' }}
          idOf={({ accountId }) => accountId}
          onFetch={(currentPage, ok, fail) =>
            G.APIClient.mutualFollow({ currentPage, pageSize: PAGE_SIZE }).then(
              (friends) => ok(friends, PAGE_SIZE),
              fail,
            )
          }
          renderItem={({ item }) => (
            // A message waits for a connection; the user needn't.
            <InPanel value={false}>
              <FriendRow
                friend={item}
                subject={subject}
                close={close}
                onSent={() => note.current?.show(G.LANG.post_shareType_state_success)}
              />
            </InPanel>
          )}
        />
      )}
      <LoadingToast ref={note} position={du(200)} />
    </SlidingPanel>
  );
}

interface FriendRowProps {
  friend: Friend;
  subject: Subject;
  close: () => void;
  onSent: () => void;
}
/** After sharing, the button opens the conversation. */
function FriendRow({ friend, subject, close, onSent }: FriendRowProps): ReactNode {
  const [state, setState] = useState<'free' | 'sending' | 'sent'>('free');
  const send = async () => {
    if (!mayShare(subject, close)) return;
    setState('sending');
    const isShared = await shareWith(subject, friend);
    setState(isShared ? 'sent' : 'free');
    if (isShared) onSent();
  };
  const talk = () => {
    G.biCommunity.event('share_friend_chat');
    close();
    reportNewChat('sharing', idOf(friend), friend.uid);
    // A running game stays open below the conversation.
    const isPlaying = !!G.isMiniAppOpen && !G.isMiniAppFloating;
    const cb = (param: object) => void G.SessionDrawer.show({ param, userId: idOf(friend) });
    G.openChat(friend.uid, { from: '', user: friend, ...(isPlaying && { cb }) });
  };
  const isSent = state === 'sent';
  const title = isSent ? G.LANG.share_friend_chat : G.LANG.send;
  return (
    <View style={ROW}>
      <FramedAvatar data={friend} size={88} disableOnPress disShowVoiceRoomState />
      <Text numberOfLines={1} style={{ flex: 1, marginHorizontal: du(24), fontSize: du(28), color: GREY_850 }}>
        {nameOf(friend)}
      </Text>
      <ButtonShell
        aria-label={`${title} ${nameOf(friend)}`}
        disabled={state === 'sending'}
        onPress={isSent ? talk : send}
        style={[BUTTON, state === 'sending' && { opacity: 0.5 }, isSent && { backgroundColor: VIOLET_BACKGROUND }]}
      >
        <Text style={{ fontSize: du(26), color: VIOLET_TEXT }}>{title}</Text>
      </ButtonShell>
    </View>
  );
}

const SHEET = {
  height: screen.height * 0.7,
  borderTopLeftRadius: du(30),
  borderTopRightRadius: du(30),
  overflow: 'hidden',
} as const;
const TITLE = { fontSize: du(32), fontWeight: '600', color: GREY_850, padding: du(30) } as const;
const ROW = { flexDirection: 'row', alignItems: 'center', paddingHorizontal: du(30), height: du(128) } as const;
const BUTTON = {
  minWidth: du(130),
  height: du(60),
  borderRadius: du(30),
  borderWidth: 1,
  borderColor: '#C9C6EE',
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: du(20),
} as const;
