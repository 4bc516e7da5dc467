import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type TextInput as Field, Keyboard } from 'react-native';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, TextInput, useData, View } from '../../../framework/rx';
import type { MusicInfoCtrl } from '../../../model/rooms/music';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { MusicRecMgr } from '../../../model/rooms/songLists';
import {
  Button,
  ButtonShell,
  du,
  Icon,
  LABELS,
  Nothing,
  PagedList,
  type PagedListHandle,
  RnRenderHtml,
  styleValue,
} from '../../../ui';
import { GREY_550, LILAC_BACKGROUND, VIOLET_BACKGROUND } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { toggleSong } from './controls';
import { SongRow } from './SongRow';
import { SongSearch } from './SongSearch';

const PAGE_SIZE = 20;
/** How an added song was found, for the server. */
const SOURCE = { search: 0, played: 1, recommended: 2 } as const;
type Source = (typeof SOURCE)[keyof typeof SOURCE];

/** Lets the owner find songs for the room: recommended ones, recent ones, or by name. */
export function FindSongs({ room, isShown }: { room: RoomDetailCtrl; isShown: boolean }): ReactNode {
  const [search] = useState(() => new SongSearch());
  useEffect(() => () => search.destroy(), [search]);
  useData(search);
  const [list, setList] = useState<Source>(SOURCE.recommended);
  const input = useRef<Field>(null);
  const { isOpen, text, keyword = '', words } = search.data;
  const { recommend, song_recently_added, cancel, song_search } = G.LANG;
  const close = () => {
    Keyboard.dismiss();
    search.close();
  };
  const clear = () => {
    search.clear();
    input.current?.focus();
  };
  return (
    <View style={{ flex: 1 }}>
      <View style={{ ...row, paddingHorizontal: du(28), gap: du(20) }}>
        <View style={FIELD}>
          <Image source="party_search" style={{ width: du(32), height: du(32) }} />
          <TextInput
            ref={input}
            aria-label={song_search}
            placeholder={song_search}
            returnKeyType="search"
            value={text}
            onFocus={() => search.open()}
            onChangeText={(next) => search.type(next)}
            onSubmitEditing={() => search.find()}
            style={WORDS}
          />
          {!!text && (
            <ButtonShell aria-label={LABELS.clear} onPress={clear} style={{ padding: du(10) }}>
              <Icon source="common_search_delete" size={du(32)} />
            </ButtonShell>
          )}
        </View>
        {isOpen && (
          <ButtonShell aria-label={cancel} onPress={close}>
            <Text style={{ fontSize: du(28), color: GREY_550 }}>{cancel}</Text>
          </ButtonShell>
        )}
      </View>
      {!isOpen && (
        <>
          <View
            role="tablist"
            style={{ flexDirection: 'row', gap: du(20), paddingHorizontal: du(28), paddingVertical: du(20) }}
          >
            <Pill title={recommend} isOn={list === SOURCE.recommended} onPress={() => setList(SOURCE.recommended)} />
            <Pill title={song_recently_added} isOn={list === SOURCE.played} onPress={() => setList(SOURCE.played)} />
          </View>
          <SongPages
            room={room}
            mgr={G.musicRecMgr}
            source={SOURCE.recommended}
            isShown={isShown && list === SOURCE.recommended}
          />
          <SongPages
            room={room}
            mgr={G.musicPlayHistMgr}
            source={SOURCE.played}
            isShown={isShown && list === SOURCE.played}
          />
        </>
      )}
      {isOpen && !!keyword && (
        <SongPages key={keyword} room={room} mgr={G.musicSearchMgr} keyword={keyword} source={SOURCE.search} isShown />
      )}
      {isOpen && !keyword && (
        <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
          {words?.map((word) => (
            <ButtonShell
              key={word.id}
              aria-label={word.keyword}
              onPress={() => {
                Keyboard.dismiss();
                search.find(word.keyword);
              }}
              style={{ paddingVertical: du(22), paddingHorizontal: du(28) }}
            >
              <RnRenderHtml.RenderHTML source={{ html: word.name ?? '' }} contentWidth={du(690)} />
            </ButtonShell>
          ))}
          {words?.length === 0 && <Nothing text={G.LANG.song_no_result} />}
        </ScrollView>
      )}
    </View>
  );
}

interface SongPagesProps {
  room: RoomDetailCtrl;
  mgr: MusicRecMgr;
  source: Source;
  keyword?: string;
  isShown: boolean;
}
/** One list of songs; it keeps its rows while hidden, and reloads when its tab is opened again. */
function SongPages({ room, mgr, source, keyword, isShown }: SongPagesProps): ReactNode {
  const list = useRef<PagedListHandle<MusicInfoCtrl>>(null);
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  const hasOpened = useRef(false);
  useEffect(() => {
    if (!isShown) return;
    if (hasOpened.current) list.current?.refreshWithOutAnimate();
    hasOpened.current = true;
  }, [isShown]);
  if (!wasShown) return null;
  return (
    <View style={{ flex: 1, display: isShown ? 'flex' : 'none' }}>
      <PagedList<MusicInfoCtrl>
        ref={list}
        idOf={({ data }) => data.musicId}
        onFetch={(page, ok, fail) => {
          const scrollToken = page === 1 ? '' : mgr.getScrollToken();
          const query = { currentPage: page, pageSize: PAGE_SIZE, roomId: room.id, scrollToken, keyword };
          const show = () => ok(mgr.getSortMbs({ musicIds: mgr.getMusicIds() }), PAGE_SIZE);
          mgr.getList(query, show, fail);
        }}
        emptyText={keyword && G.LANG.song_no_result}
        renderItem={({ item }) => (
          <SongRow song={item.data} onPress={() => toggleSong(item.data)}>
            <AddButton song={item} room={room} source={source} />
          </SongRow>
        )}
      />
    </View>
  );
}

function AddButton({ song, room, source }: { song: MusicInfoCtrl; room: RoomDetailCtrl; source: Source }): ReactNode {
  useData(song, ['name', 'isAdded']);
  if (song.isAdded) {
    return (
      <View style={[PILL, { borderWidth: 1, borderColor: '#C9C6EE' }]}>
        <Image source="party_choose" style={{ width: du(30), height: du(30) }} />
      </View>
    );
  }
  const add = () => {
    const { musicId, musicImageUrl, name, singerName } = song.data;
    const order = { roomId: room.id, musicId, musicImageUrl, name, singerName, isDelete: 0, type: source };
    const added = () => ke.send('musicCollect');
    // Marked at once, as nobody would wait for a slow answer before they press again.
    song.setData({ isAdded: 1 });
    G.musicCtrl.musicCollect(order, added, () => song.setData({ isAdded: 0 }));
  };
  return (
    <Button
      aria-label={`${G.LANG.song_add} ${song.name}`}
      title={G.LANG.song_add}
      look="answer"
      style={PILL}
      onPress={add}
    />
  );
}

const Pill = ({ title, isOn, onPress }: { title: string; isOn: boolean; onPress: () => void }): ReactNode => (
  <ButtonShell role="tab" aria-selected={isOn} aria-label={title} onPress={onPress} style={[CHOICE, isOn && CHOSEN]}>
    <Text style={{ fontSize: du(25), color: isOn ? styleValue.tabActiveFontColor : GREY_550 }}>{title}</Text>
  </ButtonShell>
);

const FIELD = {
  flex: 1,
  ...row,
  height: du(72),
  borderRadius: du(36),
  paddingHorizontal: du(24),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const WORDS = { flex: 1, marginLeft: du(14), padding: 0, height: '100%' } as const;
const PILL = {
  width: du(104),
  height: du(54),
  borderRadius: du(27),
  ...centred,
} as const;
const CHOICE = { paddingHorizontal: du(24), height: du(54), borderRadius: du(27), justifyContent: 'center' } as const;
const CHOSEN = { backgroundColor: VIOLET_BACKGROUND };
