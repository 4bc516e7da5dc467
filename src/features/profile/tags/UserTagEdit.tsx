import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScrollView as Scroller } from 'react-native';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, useBackPress, useData, useListener, View } from '../../../framework/rx';
import { ButtonShell, du, FramedAvatar, getBottomSpace, NavHeader, Tabs } from '../../../ui';
import { BACKGROUND, GREY_400, GREY_550, GREY_900, VIOLET_BACKGROUND, VIOLET_TEXT } from '../../../ui/colours';
import { UNDERLINED } from '../../../ui/headers/TabMark';
import { PaleGround } from '../../../ui/kit/PaleGround';
import { row } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import { exitDrawer } from './exitDrawer';
import { isShown, TagChoice, type TagState, type TagType, type UserTag } from './TagChoice';

const TO_END_MS = 20;

interface Props {
  choice: TagChoice;
}

/** Selects the tags of the user's own profile. */
export default function UserTagEdit({
  route,
}: ScreenProps<{ ctrl: ke.Emitter<TagState>; biSource?: string }>): ReactNode {
  const { ctrl, biSource = '' } = route.params;
  const [choice] = useState(() => new TagChoice(ctrl, biSource));
  useEffect(() => {
    choice.open();
    return () => choice.close();
  }, [choice]);
  const leave = () => {
    if (choice.hasChanged) exitDrawer.show({ ctrl });
    else if (choice.canGoBack) choice.leave();
  };
  useBackPress(leave);
  return (
    <View style={{ flex: 1 }}>
      <PaleGround />
      <NavHeader
        left={choice.canGoBack}
        center={G.LANG.personality_tag_1}
        bgColor="transparent"
        right={<Save choice={choice} />}
        navigation={{ goBack: leave }}
      />
      <Chosen choice={choice} />
      <Catalogue choice={choice} />
    </View>
  );
}

function Save({ choice }: Props): ReactNode {
  useData(choice.state, ['newTagList']);
  const colour = choice.chosen.some(({ status }) => status !== 0) ? VIOLET_TEXT : GREY_400;
  return (
    <ButtonShell style={{ paddingRight: du(32) }} onPress={() => choice.save()}>
      <Text style={{ fontSize: du(30), fontWeight: '600', color: colour }}>{G.LANG.complete}</Text>
    </ButtonShell>
  );
}

function Chosen({ choice }: Props): ReactNode {
  const list = useRef<Scroller>(null);
  useData(choice.state, ['newTagList']);
  useListener(choice.state, ['addTag'], () => void ke.setTimeout(() => list.current?.scrollToEnd(), TO_END_MS));
  const tags = choice.chosen.filter(isShown);
  return (
    <ScrollView ref={list} style={{ flex: 1 }} contentContainerStyle={[CHIPS, OWN]}>
      <View style={SELF}>
        <FramedAvatar data={G.accCtrl.data} size={128} isBare disableOnPress />
        <Text numberOfLines={1} style={NAME}>
          {G.accCtrl.data.nickname}
        </Text>
      </View>
      {tags.map((tag) => (
        <ButtonShell key={tag.id} style={[CHIP, { backgroundColor: '#FFF' }]} onPress={() => choice.toggle(tag)}>
          <Text style={[CHIP_TEXT, { color: VIOLET_TEXT }]}>{tag.tagName}</Text>
          <Image source="party_shut" tintColor={VIOLET_TEXT} style={{ width: du(24), height: du(24) }} />
        </ButtonShell>
      ))}
      {!tags.length && <Text style={HINT}>{G.LANG.add_interest}</Text>}
    </ScrollView>
  );
}

function Catalogue({ choice }: Props): ReactNode {
  const [types] = useState(() => choice.types);
  return (
    <View style={CATALOGUE}>
      {!!types.length && (
        <Tabs
          routes={types.map((type) => ({ key: String(type.id), title: type.typeName, type }))}
          renderScene={({ route }) => <Tags choice={choice} type={route.type} />}
          firstTabItemStyle={{ marginLeft: du(16) }}
          {...UNDERLINED}
        />
      )}
    </View>
  );
}

function Tags({ choice, type: { userTags = [] } }: Props & { type: TagType }): ReactNode {
  useData(choice.state, ['newTagList']);
  return (
    <ScrollView contentContainerStyle={CHIPS}>
      {userTags.filter(isShown).map((tag: UserTag) => {
        const isChosen = choice.has(tag);
        return (
          <ButtonShell
            key={tag.id}
            role="checkbox"
            aria-checked={isChosen}
            duration={1}
            style={[CHIP, isChosen && { backgroundColor: VIOLET_BACKGROUND }]}
            onPress={() => choice.toggle(tag)}
          >
            <Text style={[CHIP_TEXT, isChosen && { color: VIOLET_TEXT }]}>{tag.tagName}</Text>
          </ButtonShell>
        );
      })}
    </ScrollView>
  );
}

const CHIPS = { flexDirection: 'row', flexWrap: 'wrap', gap: du(20), padding: du(32) } as const;
/** The chosen tags below the own picture, as others will see them; the picture stays in its place when tags are added. */
const OWN = { justifyContent: 'center', paddingTop: du(64) } as const;
const SELF = { width: '100%', alignItems: 'center', gap: du(12) } as const;
const NAME = { fontSize: du(32), lineHeight: du(44), fontWeight: '600', color: GREY_900 } as const;
const CHIP = {
  ...row,
  gap: du(12),
  height: du(72),
  paddingHorizontal: du(32),
  borderRadius: du(36),
  backgroundColor: BACKGROUND,
} as const;
const CHIP_TEXT = { fontSize: du(28), color: '#555' };
const HINT = { fontSize: du(28), lineHeight: CHIP.height, color: GREY_550 };
const CATALOGUE = {
  height: '56.6%',
  paddingBottom: getBottomSpace(),
  borderTopLeftRadius: du(32),
  borderTopRightRadius: du(32),
  backgroundColor: '#FFF',
  boxShadow: '0 -4px 16px rgba(60,50,120,0.08)',
  overflow: 'hidden',
} as const;
