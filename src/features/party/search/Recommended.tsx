import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { LinearGradient, screen, Text, View } from '../../../framework/rx';
import { CacheImage, CBtnShell, transformSize as du, Pag } from '../../../ui';
import { enterFound, type FoundRoom } from './rooms';

const PAGE = { currentPage: 1, pageSize: 10, searchLang: 'zh' };
const MOODS = ['party_ktv', 'party_friends', 'party_music', 'party_radio'];
const LONGEST_MOOD = 8;

function Card({ room }: { room: FoundRoom }): ReactNode {
  const [translated, setTranslated] = useState<string>();
  const [isTranslated, show] = useState(false);
  const { rnLang } = G.sdkCfg.appConfigData;
  const mood = (room.customFlag && room.roomCustomPlayDto?.name) || room.classificationName || G.LANG.party_chat;
  const translate = async (): Promise<void> => {
    if (translated === undefined) setTranslated(await G.getTranslateAsync(room.name.replaceAll('<br>', '\n')));
    show(!isTranslated);
  };
  return (
    <CBtnShell aria-label={room.name} activeOpacity={0.9} style={CARD} onPress={() => enterFound(room, '搜索推荐页')}>
      <CacheImage source={{ uri: room.cover || room.createHeadImage }} resizeMode="cover" style={FILL} />
      <View style={CHIP}>
        <Pag
          source={`dy/animation/party_new/${MOODS[room.playType ?? 1] ?? 'party_customize'}.pag`}
          repeatCount={-1}
          style={{ width: du(24), height: du(20) }}
        />
        <Text style={{ color: '#fff', fontSize: du(20) }}>{G.shortenText(mood, LONGEST_MOOD)}</Text>
      </View>
      {rnLang !== 'zh' && <Text style={LANGUAGE}>{G.LangUtils.getLocalLanguage(room.lang)}</Text>}
      <LinearGradient colors={['rgba(34,31,61,0)', 'rgba(34,31,61,0.8)']} angle={180} style={FOOT}>
        <Text
          numberOfLines={isTranslated ? undefined : 2}
          style={{ color: '#fff', fontSize: du(27), fontWeight: '700' }}
        >
          {isTranslated ? translated : room.name}
        </Text>
        {!G.appInfo.isCN && room.lang !== rnLang && (
          <CBtnShell hitSlop={du(12)} style={{ alignSelf: 'flex-end' }} onPress={() => void translate()}>
            <Text style={{ color: '#fff', fontSize: du(22) }}>
              {isTranslated ? G.LANG.look_origin : G.LANG.look_translate}
            </Text>
          </CBtnShell>
        )}
      </LinearGradient>
    </CBtnShell>
  );
}

/** Parties for whoever has nothing to search for. */
export default function PartySearchRecommend(): ReactNode {
  const [rooms, setRooms] = useState<readonly FoundRoom[]>([]);
  useEffect(() => {
    G.APIClient.recommendList<FoundRoom[]>(PAGE).then(
      (found) => setRooms(found ?? []),
      () => {},
    );
  }, []);
  return (
    <View style={GRID}>
      {rooms.map((room) => (
        <Card key={room.id} room={room} />
      ))}
    </View>
  );
}

const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: du(18), marginTop: du(24) } as const;
const CARD = {
  width: (screen.width - du(60 + 18)) / 2,
  height: du(296),
  borderRadius: du(24),
  overflow: 'hidden',
  justifyContent: 'flex-end',
  backgroundColor: '#E7E9F3',
} as const;
const FILL = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;
const FOOT = { padding: du(18), paddingTop: du(48) };
const CHIP = {
  position: 'absolute',
  top: du(16),
  left: du(16),
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(6),
  height: du(38),
  paddingHorizontal: du(14),
  borderRadius: du(19),
  backgroundColor: 'rgba(20,18,38,0.6)',
} as const;
const LANGUAGE = {
  position: 'absolute',
  top: du(62),
  left: du(16),
  paddingHorizontal: du(12),
  lineHeight: du(32),
  borderRadius: du(16),
  overflow: 'hidden',
  color: '#fff',
  fontSize: du(18),
  backgroundColor: 'rgba(52,52,52,0.5)',
} as const;
