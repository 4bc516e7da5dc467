import { type ReactNode, useCallback, useEffect, useState } from 'react';
import type { FoundRoom } from '../../../data/requests/parties';
import { G } from '../../../framework';
import { screen, Text, useHear, View } from '../../../framework/rx';
import { ButtonShell, CacheImage, du, Failed, leaveToPage, SkeletonRows } from '../../../ui';
import { CardShell } from '../../../ui/buttons/CardShell';
import { PALE_BLUE } from '../../../ui/colours';
import { covering } from '../../../ui/layout';
import { translateOrTell } from '../../../ui/texts/translation';
import { tileWidth } from '../../../ui/tiles';
import { ActivitySign, CoverFoot, MoodChip, RoomLanguage, shortMood } from '../cover';
import { enterFound } from './rooms';

const PAGE = { currentPage: 1, pageSize: 10, searchLang: 'zh' };
const MOODS = ['party_ktv', 'party_friends', 'party_music', 'party_radio'];

function Card({ room }: { room: FoundRoom }): ReactNode {
  const [translated, setTranslated] = useState<string>();
  const { rnLang } = G.sdkCfg.appConfigData;
  const mood = (room.customFlag && room.roomCustomPlayDto?.name) || room.classificationName || G.LANG.party_chat;
  const isTranslated = translated !== undefined;
  const translate = async (): Promise<void> =>
    setTranslated(isTranslated ? undefined : await translateOrTell(room.name.replaceAll('<br>', '\n')));
  return (
    <CardShell aria-label={room.name} activeOpacity={0.9} style={CARD} onPress={() => enterFound(room, '搜索推荐页')}>
      <CacheImage source={{ uri: room.cover || room.createHeadImage }} resizeMode="cover" style={covering} />
      <MoodChip
        sign={<ActivitySign gameType={room.gameType} talk={MOODS[room.playType ?? 1] ?? 'party_customize'} />}
        text={shortMood(mood)}
      />
      {rnLang !== 'zh' && <RoomLanguage lang={room.lang} />}
      <CoverFoot>
        <Text
          numberOfLines={isTranslated ? undefined : 2}
          style={{ color: '#FFF', fontSize: du(27), fontWeight: '700' }}
        >
          {translated ?? room.name}
        </Text>
        {!G.appInfo.isCN && room.lang !== rnLang && (
          <ButtonShell hitSlop={du(12)} style={{ alignSelf: 'flex-end' }} onPress={translate}>
            <Text style={{ color: '#FFF', fontSize: du(22) }}>
              {isTranslated ? G.LANG.look_origin : G.LANG.look_translate}
            </Text>
          </ButtonShell>
        )}
      </CoverFoot>
    </CardShell>
  );
}

/** Suggested parties, shown before a search. */
export default function PartySearchRecommend(): ReactNode {
  const [rooms, setRooms] = useState<readonly FoundRoom[]>();
  const [failure, setFailure] = useState<number | string>();
  const load = useCallback(() => {
    setFailure(undefined);
    G.APIClient.recommendList(PAGE).then(
      (found) => setRooms(found ?? []),
      (error) => setFailure(leaveToPage(error)),
    );
  }, []);
  useEffect(load, [load]);
  G.usePageFocus(() => rooms && load());
  useHear({ PARTY_CLOSED: load });
  if (failure !== undefined) return <Failed code={failure} retry={load} />;
  if (!rooms) return <SkeletonRows />;
  return (
    <View style={GRID}>
      {rooms.map((room) => (
        <Card key={room.id} room={room} />
      ))}
    </View>
  );
}

const GAP = du(18);
const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, marginTop: du(24) } as const;
const CARD = {
  width: tileWidth(2, screen.width - du(60), GAP),
  height: du(296),
  borderRadius: du(24),
  overflow: 'hidden',
  justifyContent: 'flex-end',
  backgroundColor: PALE_BLUE,
} as const;
