import { type ReactNode, useRef, useState } from 'react';
import type { GestureResponderHandlers, FlatList as List } from 'react-native';
import { G, ke } from '../../../framework';
import { FlatList, Image, ImageBackground, LinearGradient, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { centred } from '../../../ui/layout';
import { showChooseRelationDialog } from '../invite/choose';
import { IntimacyInviteSendPosition, isCouple, LAST_SCENE } from '../pair/kinds';
import { getIntimacyRelationRecordInfo } from '../pair/records';
import { watchArea } from './gestures';
import { relationFacts } from './Header';
import { type SpaceProps, useLook } from './look';
import { currentScene, SCENES } from './progress';
import { RecordBookPanel } from './RecordBook';
import type { TaskPanel } from './TaskPanel';

const CARD = du(480);
const TALL = du(436);
const RETRY_MS = 500;

interface ItemProps extends SpaceProps {
  item: (typeof SCENES)[number];
}
export function SceneItem({ item: { level, scene }, intimacyCtrl }: ItemProps): ReactNode {
  const look = useLook(intimacyCtrl);
  const { isConfirm, intimacyLvl = 0 } = intimacyCtrl.data;
  const picture = look.INTIMACY_ITEM_BG_MAP[scene];
  if (scene === LAST_SCENE) {
    return (
      <ImageBackground
        source={picture}
        resizeMode="contain"
        style={{ width: CARD, height: TALL, alignItems: 'center' }}
      >
        <Text style={{ marginTop: du(180), fontSize: du(28), fontWeight: 'bold', color: '#D78444' }}>
          {G.LANG.stay_tuned}
        </Text>
      </ImageBackground>
    );
  }
  const isLocked = !isConfirm || intimacyLvl < level;
  const name = look.SCENE_NAME_MAP[scene];
  // Two users without a relation may have the level already.
  const words = intimacyLvl < level ? ke.STR.placeholder(G.LANG.intimacy_lv_num_scene, { level, scene: name }) : name;
  return (
    <View style={{ width: CARD, height: TALL, ...centred }}>
      <Image source={picture} resizeMode="contain" style={[FILLING, isLocked && { opacity: 0.5 }]} />
      {isLocked && (
        <>
          <View style={LOCK}>
            <Image source="party_lock" resizeMode="contain" style={{ width: du(32), height: du(32) }} />
          </View>
          <View style={PILL}>
            <Text numberOfLines={2} style={{ fontSize: du(22), color: '#FFF', textAlign: 'center' }}>
              {words}
            </Text>
          </View>
        </>
      )}
    </View>
  );
}

/** Previews both designs for users without a relation. */
export function SceneToggle({ intimacyCtrl }: SpaceProps): ReactNode {
  const look = useLook(intimacyCtrl);
  const { intimacy_cp, intimacy_brother, intimacy_girlfriend, intimacy_confidant } = G.LANG;
  const tags = [
    { type: 'CP', title: intimacy_cp },
    { type: 'OTHER', title: [intimacy_brother, intimacy_girlfriend, intimacy_confidant].join('/') },
  ] as const;
  return (
    <View role="radiogroup" style={{ flexDirection: 'row', gap: du(16) }}>
      {tags.map(({ type, title }) => {
        const isChosen = type === intimacyCtrl.data.previewType;
        return (
          <ButtonShell
            key={type}
            role="radio"
            aria-checked={isChosen}
            style={[TAG, { backgroundColor: `rgba(255,255,255,${isChosen ? 0.78 : 0.24})` }]}
            onPress={() => intimacyCtrl.setData({ previewType: type })}
          >
            <Text style={[{ fontSize: du(24), fontWeight: '600' }, look.INTIMACY_RELATION_STATUS_INFO_TEXT]}>
              {title}
            </Text>
          </ButtonShell>
        );
      })}
    </View>
  );
}

export function SceneList({ intimacyCtrl }: SpaceProps): ReactNode {
  const list = useRef<List<(typeof SCENES)[number]>>(null);
  const retry = ({ index }: { index: number }) =>
    void ke.setTimeout(() => list.current?.scrollToIndex({ index, viewPosition: 0.5 }), RETRY_MS);
  return (
    <FlatList
      ref={list}
      horizontal
      data={SCENES}
      keyExtractor={({ scene }) => String(scene)}
      renderItem={({ item }) => <SceneItem item={item} intimacyCtrl={intimacyCtrl} />}
      initialScrollIndex={currentScene(intimacyCtrl.data)}
      getItemLayout={(_data, index) => ({ length: CARD, offset: CARD * index, index })}
      onScrollToIndexFailed={retry}
      snapToInterval={CARD}
      decelerationRate={0}
      bounces={false}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={{ paddingHorizontal: du(135) }}
      style={{ flexGrow: 0, height: TALL }}
    />
  );
}

/** Opens the milestones of the two users. */
export function RecordBookDoor({ relationType }: { relationType: unknown }): ReactNode {
  const colours = isCouple(relationType) ? ['#ff67c2', '#ff467e'] : ['#85B6FF', '#AD90FF'];
  return (
    <View style={{ alignItems: 'center' }}>
      <Image
        source={isCouple(relationType) ? 'intimacy_cp_book' : 'intimacy_universal_book'}
        resizeMode="contain"
        style={{ width: du(112), height: du(112) }}
      />
      <LinearGradient angle={260} colors={colours} style={BOOK_NAME}>
        <Text style={{ fontSize: du(24), fontWeight: '600', color: '#FFF' }}>{G.LANG.intimacy_notebook}</Text>
      </LinearGradient>
    </View>
  );
}

interface ScenesProps extends SpaceProps {
  tasks: TaskPanel;
  panResponder: GestureResponderHandlers;
}
/** The scenes that are unlocked by level; below, the milestones or the button to start a relation. */
export function Scenes({ intimacyCtrl, tasks, panResponder }: ScenesProps): ReactNode {
  const look = useLook(intimacyCtrl);
  const [watch] = useState(() => watchArea(tasks));
  useData(intimacyCtrl, ['otherAccountInfoCtrl', 'isConfirm', 'intimacyType', 'previewType']);
  const { otherAccountInfoCtrl: other, isConfirm, intimacyType } = intimacyCtrl.data;
  if (!other) return null;
  const accountId = other.data.accountId ?? '';
  const invite = () =>
    void showChooseRelationDialog({
      otherAccountInfoCtrl: other,
      intimacyInviteSendPosition: IntimacyInviteSendPosition.Chat,
    });
  const openBook = async () => {
    const listData = await getIntimacyRelationRecordInfo(accountId);
    RecordBookPanel.show({ intimacyType, listData, otherAccountInfoCtrl: other });
    G.biCommunity.event('notebook', relationFacts(accountId));
  };
  return (
    <View style={{ marginTop: du(20) }}>
      {!isConfirm && (
        <View {...panResponder} style={TAGS}>
          <SceneToggle intimacyCtrl={intimacyCtrl} />
        </View>
      )}
      <View {...watch}>
        <SceneList intimacyCtrl={intimacyCtrl} />
      </View>
      {isConfirm ? (
        <ButtonShell aria-label={G.LANG.intimacy_notebook} style={BOOK} onPress={openBook}>
          <RecordBookDoor relationType={intimacyType} />
        </ButtonShell>
      ) : (
        <View {...panResponder} style={{ alignItems: 'center' }}>
          <ButtonShell aria-label={G.LANG.intimacy_determine_relationship} onPress={invite}>
            <ImageBackground source={look.INTIMACY_CONFIRM_BTN} resizeMode="stretch" style={INVITE}>
              <Text style={{ fontSize: du(36), fontWeight: '600', color: '#FFF' }}>
                {G.LANG.intimacy_determine_relationship}
              </Text>
            </ImageBackground>
          </ButtonShell>
        </View>
      )}
    </View>
  );
}

const FILLING = { position: 'absolute', width: CARD, height: TALL } as const;
const LOCK = {
  width: du(72),
  height: du(72),
  borderRadius: du(36),
  ...centred,
  backgroundColor: 'rgba(46,46,64,0.55)',
} as const;
const PILL = {
  maxWidth: du(440),
  marginTop: du(18),
  paddingHorizontal: du(28),
  paddingVertical: du(10),
  borderRadius: du(26),
  backgroundColor: 'rgba(46,46,64,0.55)',
} as const;
const TAGS = { position: 'absolute', top: 0, left: du(32), zIndex: 1 } as const;
const TAG = { paddingHorizontal: du(26), height: du(56), borderRadius: du(28), justifyContent: 'center' } as const;
const BOOK = { position: 'absolute', left: du(36), bottom: du(8) } as const;
const BOOK_NAME = {
  marginTop: -du(28),
  height: du(44),
  paddingHorizontal: du(20),
  borderRadius: du(22),
  justifyContent: 'center',
} as const;
const INVITE = { width: du(475), height: du(85), ...centred } as const;
