/*
 * Collects topics in a local list and hands the whole list to the caller on confirmation. Rows of
 * the catalogue, results of the search and the tags in the strip above all change that one list.
 * Additions go through `toggle`, which asks `hasRoom` first, so the limit holds wherever a topic
 * comes from. Going back through the header drops the changes.
 */
import { type ReactNode, useRef, useState } from 'react';
import type { ScrollView as Scroller } from 'react-native';
import type { TopicInfo } from '../../../../data/requests/circles';
import { G, ke } from '../../../../framework';
import { ScrollView, Text, View } from '../../../../framework/rx';
import { postsAbout } from '../../../../model/posts/topics';
import { getTopicList, getTopicMenu } from '../../../../model/rest/services';
import { ButtonShell, du, Icon, LeftMenuLayout, SkeletonRows, topicSign } from '../../../../ui';
import { VIOLET, VIOLET_TEXT } from '../../../../ui/colours';
import { useAnswer } from '../../../../ui/pages/useAnswer';
import type { ScreenProps } from '../../../../ui/screen';
import type { Topic } from '../../post';
import { isSameTopic, MOST_TOPICS } from '../request';
import { Choice, Page, PickerPage, SearchEntry } from './PickerPage';

/** Selects up to three topics for a post, from the lists, by search, or new ones. */
export default function TopicSelect({
  route,
  navigation,
}: ScreenProps<{ list?: readonly Topic[]; callback: (topics: readonly Topic[]) => void }>): ReactNode {
  const { list = [], callback } = route.params;
  // Starts with the caller's list, which is never changed in place: `choose` gets a new array each
  // time.
  const [chosen, choose] = useState(list);
  const strip = useRef<Scroller>(null);
  const { data: menu, pending } = useAnswer(() => getTopicMenu(), {
    skeleton: <SkeletonRows isCard />,
  });
  // Fills the number into the hint and into both refusals.
  const num = { num: MOST_TOPICS };
  // Not a mere test: it also shows the refusal when the list is full. With two topics, 2 < 3 lets
  // another in; with three, the message appears and the result is false.
  const hasRoom = (refusal = G.LANG.max_select_topic_tips): boolean => {
    const isFree = chosen.length < MOST_TOPICS;
    if (!isFree) ke.MSG.show(ke.STR.placeholder(refusal, num));
    return isFree;
  };
  const toggle = (topic: Topic): void => {
    // Removal comes before the check for room; otherwise a full list could no longer be reduced by
    // pressing its rows.
    if (chosen.some((each) => isSameTopic(each, topic)))
      return choose(chosen.filter((each) => !isSameTopic(each, topic)));
    if (!hasRoom()) return;
    // Rows carry more fields, such as the number of posts. Just the two that `requestOf` sends are
    // kept.
    const { gambitId, gambitName } = topic;
    choose([...chosen, { gambitId, gambitName }]);
  };
  const callBack = (found: Topic): void => {
    // A search result is meant to be added. Without this check, finding a topic that is already
    // chosen would remove it through `toggle`.
    if (!chosen.some((each) => isSameTopic(each, found))) toggle(found);
  };
  const search = (): void => {
    // Checked before the search opens, so that nobody searches for a topic that can't be added;
    // `toggle` checks again when the result arrives.
    if (hasRoom(G.LANG.already_select_num_tips)) G.moduleMgr.push('TopicSearch', { param: { callback: callBack } });
  };
  // A count of 0 is still shown; the note is left out only if the count is undefined.
  const row = (topic: TopicInfo) => (
    <Choice
      title={`# ${topic.gambitName}`}
      note={topic.postCount === undefined ? undefined : postsAbout({ discussCount: topic.postCount })}
      picture={topicSign(topic.gambitId)}
      isOn={chosen.some((each) => isSameTopic(each, topic))}
      onPress={() => toggle(topic)}
    />
  );
  return (
    <PickerPage
      title={G.LANG.add_topic}
      hint={ke.STR.placeholder(G.LANG.max_select_topic_tips, num)}
      leave={() => navigation.goBack()}
      onConfirm={() => {
        // May be an empty array, which tells the caller that no topic is left.
        callback(chosen);
        navigation.goBack();
      }}
    >
      <ScrollView
        ref={strip}
        horizontal
        // The latest choice is the last one.
        onContentSizeChange={() => strip.current?.scrollToEnd()}
        showsHorizontalScrollIndicator={false}
        style={{ flexGrow: 0, flexShrink: 0 }}
        contentContainerStyle={CHOSEN}
      >
        {chosen.map((topic) => (
          <ButtonShell
            key={topic.gambitName}
            aria-label={`${G.LANG.common_btn_del} ${topic.gambitName}`}
            style={TAG}
            onPress={() => choose(chosen.filter((each) => each !== topic))}
          >
            <Text style={{ fontSize: du(25), color: VIOLET_TEXT }}>{`# ${topic.gambitName}`}</Text>
            <Icon source="common_close" size={du(18)} color={VIOLET} />
          </ButtonShell>
        ))}
        {/* Free places, so that the list doesn't move under the finger. */}
        {PLACES.slice(chosen.length).map((place) => (
          <View key={place} style={FREE} />
        ))}
      </ScrollView>
      <SearchEntry placeholder={G.LANG.search_topic} open={search} />
      {pending ?? (
        <LeftMenuLayout
          data={menu ?? []}
          convertMenuTitle={({ gambitCategoryName }) => gambitCategoryName}
          renderRight={({ id, type }) => (
            <Page
              key={id}
              ask={(page) => getTopicList({ ...page, gambitCategoryId: id, gambitType: type })}
              idOf={({ gambitId }) => gambitId}
              renderItem={row}
            />
          )}
        />
      )}
    </PickerPage>
  );
}
/**
 * These serve as React keys. With one topic chosen, `slice(1)` leaves "free 1" and "free 2", so
 * tags and free places add up to three.
 */
const PLACES = Array.from({ length: MOST_TOPICS }, (_, place) => `free ${place}`);
const CHOSEN = {
  gap: du(16),
  paddingHorizontal: du(32),
  paddingTop: du(20),
} as const;
/**
 * The radius is half the height, which makes the ends round.
 */
const TAG = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(12),
  height: du(56),
  paddingHorizontal: du(22),
  borderRadius: du(28),
  backgroundColor: '#FFF',
} as const;
/**
 * Height and radius come from `TAG`, so the strip keeps its height when a tag takes a free place.
 */
const FREE = {
  width: du(150),
  height: TAG.height,
  borderRadius: TAG.borderRadius,
  borderWidth: 1,
  borderStyle: 'dashed',
  borderColor: '#CFCAEB',
} as const;
