import { type ReactNode, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { Text, useHear, useListener, View } from '../../../framework/rx';
import { lastHome } from '../../../model/storage/lastHome';
import {
  ButtonShell,
  CacheImage,
  du,
  getBottomSpace,
  PagedList,
  type PagedListHandle,
  TeenHeader,
  UNTIL_EMPTY,
} from '../../../ui';
import { GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { useFresh } from '../../../ui/pages/useFresh';
import { useRepeats } from '../../../ui/pages/useRepeats';
import { toTabs } from './passwords';

type Reading = ReturnType<typeof G.taSelectionMgr.getSortMbs>[number];
const PAGE_SIZE = 20;

function read({ id }: Reading): void {
  if (id === undefined) return;
  const open = () => {
    const { title, content: html } = G.taSelectionMgr.getDetailById(id)?.data ?? {};
    G.moduleMgr.push('CommonWebView', { param: { title, html } });
  };
  ke.waitToSee((...answered) => G.taSelectionMgr.getDetail({ id: String(id) }, ...answered), open);
}

/** Others would go on seeing the user in their party, and the next start of the app would lead back there. */
function goSilent(): void {
  // There may also be the sound of a game.
  const hush = () => G.VoiceManager.exitRoom();
  G.leaveParty(hush, hush);
}

/** The mode may have been turned off on another phone, of which nothing tells this one while the tabs are closed. */
const askForMode = (): void => G.accCtrl.syscUserInfo(undefined, ke.quietly);

/** The only content of the app in the teenager mode. */
export default function Readings(): ReactNode {
  const list = useRef<PagedListHandle<Reading>>(null);
  useEffect(() => {
    goSilent();
    ke.send('CLOSE_VOICE_PANE');
    // Nobody can read messages here, so the icon doesn't ask for it.
    G.NativeUtil.callNative('messageBadge', { unread: 0 });
    G.APIClient.updatePushUnread(0).catch(ke.quietly);
    // The next start would show it until the login has finished.
    lastHome.forget();
  }, []);
  useFresh(askForMode);
  G.useAppFront(askForMode);
  const reloaded = useRepeats(askForMode);
  const isFront = G.useNavState();
  const [isOver, setOver] = useState(false);
  useListener(G.accCtrl, ['teenagerModeOpen'], (isOn?: number) => setOver(!isOn));
  useEffect(() => {
    // Turned off on another phone. Here a page above this one does it, and goes on by itself.
    if (isOver && isFront) toTabs();
  }, [isOver, isFront]);
  useHear({ TEENAGER_PAGE_UNLOCKED: () => list.current?.refreshWithOutAnimate() });
  return (
    <View style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}>
      <TeenHeader />
      <PagedList<Reading>
        ref={list}
        allowInitLoad
        onFetch={(currentPage, ok, fail) => {
          if (currentPage === 1) reloaded();
          const known = currentPage === 1 ? 0 : G.taSelectionMgr.getSortMbs().length;
          G.taSelectionMgr.getList(
            { currentPage, pageSize: PAGE_SIZE },
            () => ok(G.taSelectionMgr.getSortMbs().slice(known), UNTIL_EMPTY),
            fail,
          );
        }}
        contentContainerStyle={{ padding: du(32), paddingBottom: getBottomSpace() + du(32) }}
        renderItem={({ item }) => (
          <ButtonShell style={CARD} onPress={() => read(item)}>
            <CacheImage
              source={{ uri: G.ImagePathUtil.getRealImagePath(item.cover ?? '') }}
              resizeMode="cover"
              style={COVER}
            />
            <Text numberOfLines={1} style={TITLE}>
              {item.title}
            </Text>
          </ButtonShell>
        )}
      />
    </View>
  );
}

const CARD = { marginBottom: du(28), borderRadius: du(24), backgroundColor: '#FFF', overflow: 'hidden' } as const;
const COVER = { width: '100%', height: du(320) } as const;
const TITLE = {
  paddingHorizontal: du(28),
  lineHeight: du(90),
  fontSize: du(30),
  fontWeight: '600',
  color: GREY_900,
} as const;
