import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { GREY_550, GREY_700, GREY_850, LILAC_BACKGROUND } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { text } from '../screen/look';
import { SheetHeader } from './SheetHeader';
import type { Topic } from './topic';

/** The pictures of each kind of topic; the second is shown in the corner of its card, at the size `wide` by `high`. */
const KINDS = [
  { icon: 'party_ktv', corner: 'party_ktv_bg', wide: 88, high: 104 },
  { icon: 'party_chat', corner: 'party_chat_bg', wide: 97, high: 98 },
  { icon: 'party_music', corner: 'party_music_bg', wide: 104, high: 106 },
  { icon: 'party_radio', corner: 'party_radio_bg', wide: 118, high: 92 },
  { icon: 'party_vlmr', corner: 'party_vlmr_bg', wide: 100, high: 118 },
  { icon: 'party_dpn', corner: 'party_dpn_bg', wide: 100, high: 118 },
  { icon: 'party_chgy', corner: 'party_chgy_bg', wide: 100, high: 118 },
] as const;
const OTHERS = ['party_play_customize', 'party_play_sincere', 'party_play_sing'] as const;

interface Props {
  onClose: () => void;
  onPick: (topic: Topic) => void;
  /** Called when the owner wants to write their own topic. */
  onOwn: (title: string) => void;
}

/** The list of suggested topics. */
export function PlayWayTypeList({ onClose, onPick, onOwn }: Props): ReactNode {
  const { LANG, roomPlayWayMgr } = G;
  const [topics, setTopics] = useState(() => roomPlayWayMgr.getMbs());
  useEffect(() => G.roomPlayWayMgr.receiveList({}, () => setTopics([...G.roomPlayWayMgr.getMbs()])), []);
  return (
    <>
      <SheetHeader title={LANG.party_play_choose} action={LANG.cancel} onAction={onClose} />
      <ScrollView contentContainerStyle={BODY}>
        {topics.map(({ data: topic }) => {
          const { icon, corner, wide, high } = KINDS[Number(topic.type ?? 0)] ?? KINDS[0];
          return (
            <ButtonShell key={topic.id} aria-label={topic.name} onPress={() => onPick(topic)} style={CARD}>
              <Image source={icon} style={{ width: du(84), height: du(84) }} />
              <View style={{ flex: 1 }}>
                <Text numberOfLines={1} style={text(30, GREY_850, '600')}>
                  {topic.name}
                </Text>
                {!!topic.desc && (
                  <Text numberOfLines={1} style={text(24, GREY_550)}>
                    {topic.desc}
                  </Text>
                )}
              </View>
              <Image source={corner} style={{ width: du(wide), height: du(high), alignSelf: 'flex-end' }} />
            </ButtonShell>
          );
        })}
        <Text style={text(28, GREY_850, '600')}>{LANG.other_play}</Text>
        <View style={{ flexDirection: 'row', gap: du(16) }}>
          {OTHERS.map((key) => (
            <ButtonShell key={key} aria-label={LANG[key]} onPress={() => onOwn(LANG[key])} style={TILE}>
              <Text numberOfLines={2} style={[text(24, GREY_700), { textAlign: 'center' }]}>
                {LANG[key]}
              </Text>
            </ButtonShell>
          ))}
        </View>
      </ScrollView>
    </>
  );
}

const BODY = { paddingHorizontal: du(32), paddingBottom: du(40), gap: du(20) } as const;
const CARD = {
  ...row,
  gap: du(20),
  height: du(148),
  paddingLeft: du(24),
  borderRadius: du(20),
  overflow: 'hidden',
  backgroundColor: LILAC_BACKGROUND,
} as const;
const TILE = {
  flex: 1,
  height: du(80),
  paddingHorizontal: du(8),
  borderRadius: du(16),
  ...centred,
  backgroundColor: LILAC_BACKGROUND,
} as const;
