import { type ReactNode, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import { CBtnShell, CCacheImage, transformSize as du, KePage, SearchHeader } from '../../../ui';
import { handleToVoiceRoomActivity } from '../entry/PartyMgr';
import { text } from '../screen/look';

interface Found {
  id: number;
  code?: number;
  name: string;
  cover?: string;
  headImage?: string;
  createHeadImage?: string;
  nickname?: string;
  roomUserNum?: number;
}

const PAGE = { currentPage: 1, pageSize: 10 };
const MOST_WORDS = 20;

/** Words that were searched for, the newest first; each account has its own. */
const history = {
  get key() {
    return `${G.accCtrl.data.id}_searchPartyHistory`;
  },
  async read(): Promise<string[]> {
    try {
      const words: unknown = JSON.parse((await G.LocalStorage.getItem(this.key)) ?? '[]');
      return Array.isArray(words) ? words.map(String) : [];
    } catch {
      return [];
    }
  },
  async add(word: string): Promise<string[]> {
    const words = [word, ...(await this.read()).filter((other) => other !== word)].slice(0, MOST_WORDS);
    await G.LocalStorage.setItem(this.key, JSON.stringify(words));
    return words;
  },
  clear(): void {
    void G.LocalStorage.removeItem(this.key);
  },
};

/** Finds parties by name or number; before that, what was looked for and what is on. */
export default function PartySearch(): ReactNode {
  const [word, setWord] = useState('');
  const [words, setWords] = useState<string[]>([]);
  const [found, setFound] = useState<Found[]>();
  const [offered, setOffered] = useState<Found[]>([]);
  const latest = useRef('');
  useEffect(() => {
    void history.read().then(setWords);
    G.APIClient.recommendList<Found[]>({ ...PAGE, searchLang: 'zh' }).then(setOffered, () => {});
  }, []);

  const search = (value: string): void => {
    latest.current = value;
    setWord(value);
    if (!value.trim()) return setFound(undefined);
    // An answer that comes late belongs to words that are gone.
    const show = (rooms: Found[]) => latest.current === value && setFound(rooms);
    G.APIClient.gameSearch<Found[]>({ ...PAGE, value: value.trim() }).then(show, () => show([]));
  };
  const enter = ({ id }: Found): void => {
    if (word.trim()) void history.add(word.trim()).then(setWords);
    handleToVoiceRoomActivity(id);
  };
  const forget = (): void => {
    history.clear();
    setWords([]);
  };
  return (
    <KePage>
      <SearchHeader placeholder={G.LANG.search_party_name} onTextChange={search} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ padding: du(30) }}>
        {!found && words.length > 0 && (
          <>
            <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
              <Text style={TITLE}>{G.LANG.history}</Text>
              <Text role="button" onPress={forget} style={text(25, '#9A9AAD')}>
                {G.LANG.common_btn_del}
              </Text>
            </View>
            <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: du(16), marginVertical: du(24) }}>
              {words.map((each) => (
                <CBtnShell
                  key={each}
                  aria-label={each}
                  onPress={() => ke.emitter.emit('CHANGE_SEARCH_HISTORY', each)}
                  style={WORD}
                >
                  <Text style={text(25, '#5C5C70')}>{each}</Text>
                </CBtnShell>
              ))}
            </View>
          </>
        )}
        {(found ?? offered).map((room) => (
          <Row key={room.id} room={room} onPress={() => enter(room)} />
        ))}
        {found?.length === 0 && (
          <View style={{ alignItems: 'center', marginTop: du(120), gap: du(24) }}>
            <Image source="list_no_data" resizeMode="contain" style={{ width: du(300), height: du(260) }} />
            <Text style={text(27, '#B4B4C4')}>{G.LANG.list_empty}</Text>
          </View>
        )}
      </ScrollView>
    </KePage>
  );
}

const Row = ({ room, onPress }: { room: Found; onPress: () => void }): ReactNode => (
  <CBtnShell aria-label={room.name} onPress={onPress} style={ROW}>
    <CCacheImage source={room.cover || room.headImage || room.createHeadImage} resizeMode="cover" style={COVER} />
    <View style={{ flex: 1, marginLeft: du(22), gap: du(8) }}>
      <Text numberOfLines={1} style={text(29, '#2E2E40', '500')}>
        {room.name}
      </Text>
      <Text numberOfLines={1} style={text(24, '#9A9AAD')}>
        {room.nickname} · {ke.STR.placeholder(G.LANG.party_online_users, { num: room.roomUserNum ?? 0 })}
      </Text>
    </View>
  </CBtnShell>
);

const TITLE = text(30, '#2E2E40', '600');
const WORD = {
  height: du(60),
  borderRadius: du(30),
  paddingHorizontal: du(26),
  backgroundColor: '#F3F2FA',
  justifyContent: 'center',
} as const;
const ROW = { flexDirection: 'row', alignItems: 'center', height: du(140) } as const;
const COVER = { width: du(108), height: du(108), borderRadius: du(26) };
