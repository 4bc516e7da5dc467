import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { formatSeconds } from '../../data/locale/times';
import { G, ke } from '../../framework';
import { Image, InPanel, LinearGradient, ScrollView, Text, TextInput, useHear, View } from '../../framework/rx';
import { isOwnId } from '../../model/account/own';
import type { PostInfoItemCtrl } from '../../model/posts/PostListCtrl';
import { Button, ButtonShell, du, FramedAvatar, getBottomSpace, Icon, SlidingPanel, ThumbnailImage } from '../../ui';
import { GREY_550, GREY_850, GREY_900, LILAC, LILAC_BACKGROUND, VIOLET, VIVID_GRADIENT } from '../../ui/colours';
import { usePartyPause } from '../../ui/community/usePartyPause';
import { centred, disc, row } from '../../ui/layout';
import { useGrowing } from '../../ui/lists/useGrowing';
import { nameOf } from '../../ui/people/user';
import { AFTER_CLOSE_MS, forward, mayShare, shareLink, shareWith } from './share';
import { type Friend, type Shared, type Subject, subjectOf } from './subjects';

interface SharePanelProps {
  visible?: boolean;
  close: () => void;
  shareInfo?: Shared | PostInfoItemCtrl;
  shareState?: (isShared: boolean) => void;
}

/** More than fit on the screen. */
const FRIENDS_AT_ONCE = 8;

/** The share panel: recent friends, all friends, and other apps. */
export function SharePanel({ visible = false, close, shareInfo, shareState }: SharePanelProps): ReactNode {
  const subject = useMemo(() => shareInfo && subjectOf(shareInfo, shareState), [shareInfo, shareState]);
  const [friends, setFriends] = useState<readonly Friend[]>([]);
  const { shown, strip } = useGrowing(friends, FRIENDS_AT_ONCE);
  const [chosen, choose] = useState<Friend>();
  const [note, setNote] = useState('');
  usePartyPause(visible);
  useEffect(() => {
    G.isPickerOpen = visible;
    if (!visible) return;
    choose(undefined);
    setNote('');
    G.APIClient.getFastShareFriends().then(
      (found) => setFriends(found.filter(({ accountId }) => !isOwnId(accountId))),
      ke.quietly,
    );
  }, [visible]);
  useHear({
    ShareResult_Game: (isShared) => subject?.shareState?.(isShared),
    // The shared content may have been deleted.
    event_close_detail_page: () => visible && close(),
  });
  if (!subject) return null;
  const dismiss = () => {
    subject.shareState?.(false);
    close();
  };
  /** Closes this panel before the next one opens. */
  const then = (next: () => void) => () => {
    close();
    ke.setTimeout(next, AFTER_CLOSE_MS);
  };
  const openFriends = then(() => ke.send('OPEN_SHARE_PANE', { ...subject.shared, shareState: subject.shareState }));
  return (
    <SlidingPanel open={visible} close={dismiss} hasInput={!!chosen && !!note} type="vertical" boxStyle={SHEET}>
      <View style={{ width: '100%' }}>
        {!!friends.length && (
          <>
            <Text style={TITLE}>{G.LANG.share_friend}</Text>
            <ScrollView {...strip} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={FRIENDS}>
              {shown.map((friend) => (
                <QuickFriend
                  key={friend.uid}
                  friend={friend}
                  isChosen={friend === chosen}
                  onPress={() => choose(friend === chosen ? undefined : friend)}
                />
              ))}
              <Target title={G.LANG.more} picture="share_more" onPress={openFriends} />
            </ScrollView>
            <View style={LINE} />
          </>
        )}
        {chosen ? (
          // A message waits for a connection; the user needn't.
          <InPanel value={false}>
            <Note subject={subject} friend={chosen} note={note} setNote={setNote} close={close} />
          </InPanel>
        ) : (
          <>
            <View style={{ flexDirection: 'row', paddingVertical: du(28), paddingHorizontal: du(10) }}>
              <Target title={G.LANG.party_friend} picture="share_dynamic" onPress={openFriends} />
              {subject.origin && (
                <Target title={G.LANG.forward} picture="share_forward" onPress={then(() => forward(subject))} />
              )}
              {G.sdk?.isOpened('share') && (
                <Target
                  title={G.LANG.post_shareType_out_station}
                  picture="share_out_station"
                  onPress={then(() => shareLink(subject, 'system'))}
                />
              )}
              <Target
                title={G.LANG.post_shareType_link}
                picture="share_link"
                onPress={then(() => shareLink(subject, 'copy'))}
              />
            </View>
            <ButtonShell aria-label={G.LANG.cancel} onPress={dismiss} style={CANCEL}>
              <Text style={{ fontSize: du(30), color: GREY_900 }}>{G.LANG.cancel}</Text>
            </ButtonShell>
          </>
        )}
      </View>
    </SlidingPanel>
  );
}

interface QuickFriendProps {
  friend: Friend;
  isChosen: boolean;
  onPress: () => void;
}
const QuickFriend = ({ friend, isChosen, onPress }: QuickFriendProps): ReactNode => (
  <ButtonShell role="checkbox" aria-checked={isChosen} aria-label={nameOf(friend)} onPress={onPress} style={WAY}>
    <View style={[RING, isChosen && { borderColor: LILAC }]}>
      <FramedAvatar data={friend} size={90} disableOnPress disShowHeadFrame disShowVoiceRoomState />
    </View>
    {isChosen && (
      <View style={TICK}>
        <Image source="choose_white" style={{ width: du(24), height: du(24) }} />
      </View>
    )}
    <Text numberOfLines={1} style={NAME}>
      {nameOf(friend)}
    </Text>
  </ButtonShell>
);

const Target = ({ title, picture, onPress }: { title: string; picture: string; onPress: () => void }): ReactNode => (
  <ButtonShell aria-label={title} onPress={onPress} style={WAY}>
    <View style={ROUND}>
      <Image source={picture} resizeMode="contain" style={{ width: du(46), height: du(46) }} />
    </View>
    <Text numberOfLines={2} style={NAME}>
      {title}
    </Text>
  </ButtonShell>
);

/** A preview of the message. */
function Preview({ subject: { picture, icon, title, seconds, isFilm } }: { subject: Subject }): ReactNode {
  if (seconds !== undefined) {
    return (
      <View style={[PREVIEW, centred]}>
        <LinearGradient angle={90} colors={VIVID_GRADIENT} style={VOICE}>
          <Icon source="party_wave" size={du(26)} color="#FFF" />
          <Text style={{ fontSize: du(20), color: '#FFF' }}>{formatSeconds(seconds)}</Text>
        </LinearGradient>
      </View>
    );
  }
  if (icon) {
    return (
      <View style={[PREVIEW, centred]}>
        <Image source={icon} resizeMode="contain" style={{ width: du(100), height: du(100) }} />
      </View>
    );
  }
  if (!picture) {
    return (
      <View style={[PREVIEW, { padding: du(10) }]}>
        <Text numberOfLines={3} style={{ fontSize: du(22), lineHeight: du(32), color: GREY_550 }}>
          {title}
        </Text>
      </View>
    );
  }
  return (
    <View style={[PREVIEW, centred]}>
      <ThumbnailImage source={picture} resizeMode="cover" style={[PREVIEW, { position: 'absolute' }]} />
      {isFilm && <Image source="play" tintColor="#FFF" style={{ width: du(44), height: du(44) }} />}
    </View>
  );
}

interface NoteProps {
  subject: Subject;
  friend: Friend;
  note: string;
  setNote: (note: string) => void;
  close: () => void;
}
/** A field for a note to the selected friend. */
function Note({ subject, friend, note, setNote, close }: NoteProps): ReactNode {
  const share = async (): Promise<void> => {
    if (!mayShare(subject, close) || !(await shareWith(subject, friend, note))) return;
    close();
    ke.MSG.show(G.LANG.post_shareType_state_success);
  };
  const { share_friend_chat_copywriting } = G.LANG;
  return (
    <View style={{ padding: du(30), paddingBottom: du(30) + getBottomSpace(), gap: du(30) }}>
      <View style={{ flexDirection: 'row', gap: du(20) }}>
        <TextInput
          multiline
          aria-label={share_friend_chat_copywriting}
          placeholder={share_friend_chat_copywriting}
          value={note}
          onChangeText={setNote}
          style={FIELD}
        />
        <Preview subject={subject} />
      </View>
      <Button look="answer" title={G.LANG.send} style={{ height: du(84) }} onPress={share} />
    </View>
  );
}

const SHEET = { borderTopLeftRadius: du(30), borderTopRightRadius: du(30), overflow: 'hidden' } as const;
const TITLE = {
  fontSize: du(28),
  fontWeight: '600',
  color: GREY_850,
  padding: du(30),
  paddingBottom: du(24),
} as const;
const FRIENDS = { paddingHorizontal: du(10), paddingBottom: du(24) };
const LINE = { height: 1, backgroundColor: '#F2F2F7' };
const WAY = { width: du(160), alignItems: 'center', gap: du(12) } as const;
const NAME = { fontSize: du(23), color: GREY_550, textAlign: 'center', paddingHorizontal: du(8) } as const;
/** As large as a friend's avatar with its ring, so that the names below stand in one line. */
const ROUND = {
  width: du(90),
  height: du(90),
  margin: du(8),
  borderRadius: du(45),
  ...centred,
  backgroundColor: LILAC_BACKGROUND,
} as const;
/** At the top, as verified users have their badge at the bottom. */
const TICK = { ...disc(40), ...centred, position: 'absolute', top: 0, right: du(24), backgroundColor: VIOLET } as const;
const RING = { padding: du(4), borderWidth: du(4), borderColor: 'transparent', borderRadius: du(53) };
const VOICE = { ...row, gap: du(6), height: du(44), paddingHorizontal: du(12), borderRadius: du(22) } as const;
const CANCEL = {
  height: du(100) + getBottomSpace(),
  paddingBottom: getBottomSpace(),
  ...centred,
  borderTopWidth: du(12),
  borderColor: LILAC_BACKGROUND,
} as const;
const FIELD = {
  flex: 1,
  height: du(130),
  padding: du(20),
  borderRadius: du(16),
  fontSize: du(27),
  textAlignVertical: 'top',
  backgroundColor: LILAC_BACKGROUND,
} as const;
const PREVIEW = { width: du(130), height: du(130), borderRadius: du(16), backgroundColor: LILAC_BACKGROUND };
