/*
 * Renders a scrollable row of tags through which the author of a post picks topics, a circle with
 * its category, and a location. The selection lives in the emitter passed as `tagCtrl`, not in
 * React state: selection pages and delete buttons write to it with `setData`, and its data event
 * renders the row again. Categories are fetched here whenever the circle changes. A standalone
 * variant creates its own emitter and passes each changed value on to a callback, for owners that
 * keep the selection themselves.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScrollView as Scroller } from 'react-native';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, useEvents, useListener, View } from '../../../framework/rx';
import { ButtonShell, createEmitter, du, Icon } from '../../../ui';
import { BACKGROUND, VIOLET, VIOLET_BACKGROUND, VIOLET_TEXT } from '../../../ui/colours';
import { useOnce } from '../../../ui/useOnce';
import type { Topic } from '../post';
import { findPlace } from './findPlace';
import { type Category, type Circle, MOMENT_TAG_TYPE, MOST_TOPICS, type Place } from './request';

/** The type of circles with categories. */
const DIVIDED = 0;
const OF_POSTS = 1;

/** The topics, circle and location of a post. */
export interface Belonging {
  topics: readonly Topic[];
  circle: Circle | null;
  category: Category | null;
  location: Place | null;
}
interface TagBarProps {
  tagCtrl: Pick<ke.Emitter<Belonging>, 'data' | 'setData' | 'on' | 'off'>;
  /** Long posts have no location. */
  isPost?: boolean;
  /** The composer was opened from the page of a location. */
  isLocation?: boolean;
}

/** The categories for posts in the selected circle. */
function useCategories(circle: Circle | null | undefined): readonly Category[] {
  const [categories, setCategories] = useState<readonly Category[]>([]);
  // Without a circle both are undefined, so the effect stops after emptying the list. As it
  // depends on these two values and not on the object, a new object for the same circle doesn't
  // load the categories again.
  const { circleId, type } = circle ?? {};
  useEffect(() => {
    // Emptied before the request, so that the categories of the previous circle aren't offered
    // while the new ones load. If the request fails, the list stays empty and the row shows no
    // category tag.
    setCategories([]);
    if (circleId === undefined || type !== DIVIDED) return;
    let isChosen = true;
    G.APIClient.categoryList({ circleId, type: OF_POSTS }).then(
      (found) => isChosen && setCategories(found),
      () => {},
    );
    // Runs when the circle changes or the row is removed. An answer that arrives afterwards is
    // dropped; otherwise a slow answer for the previous circle could replace the categories of the
    // current one.
    return () => {
      isChosen = false;
    };
  }, [circleId, type]);
  return categories;
}

/** Selects topics, a circle with its category, and a location. */
export function TagBar({ tagCtrl, isPost, isLocation }: TagBarProps): ReactNode {
  useEvents(tagCtrl, [ke.Emitter.ON_DATA]);
  const { topics = [], circle, category, location } = tagCtrl.data;
  const categories = useCategories(circle);
  const { LANG } = G;
  // The conversion to a string accepts the setting as the number 1 as well as the text '1'.
  const hasPlaces = !isPost && String(G.bizInfoCtrl.data.openPosition) === '1';

  /** The location is determined only once, and not for a draft, which may have been written elsewhere. */
  const isFresh = useRef(false);
  const locate = async (): Promise<void> => {
    // Only a place abroad that was found by this row is answered with the hint. A place abroad
    // that came with the initial data is looked up again on a press, as `isFresh` is still false
    // then; so is any place that isn't abroad.
    if (location?.isAbroad && isFresh.current) return void ke.MSG.show(CFG_ID.c_msgCode.POSITION_HINT);
    try {
      const place = await findPlace();
      // Finding nothing resets the mark but keeps the location that was selected before. If
      // `findPlace` throws, both stay as they were.
      isFresh.current = !!place;
      if (place) tagCtrl.setData({ location: place });
      else ke.MSG.show(CFG_ID.c_msgCode.POSITION_FETCH_FAILED);
    } catch (error) {
      // The user has already been told the reason.
      G.log.info("The user's location could not be determined", error);
    }
  };
  useOnce(() => {
    if (isLocation && hasPlaces) void locate();
  });

  const row = useRef<Scroller>(null);
  const chooseTopics = () =>
    G.moduleMgr.navigate('TopicSelect', {
      param: {
        list: topics,
        // The selection page receives the current topics, and its result replaces the whole list
        // instead of being added to it.
        callback(chosen: readonly Topic[]) {
          tagCtrl.setData({ topics: chosen });
          // Chosen topics stand in front.
          row.current?.scrollTo({ x: 0 });
        },
      },
    });
  const chooseCircle = () =>
    G.moduleMgr.navigate('CircleSelect', {
      param: {
        circle,
        // A category belongs to one circle, so a newly chosen circle clears it in the same step.
        // Deleting the circle does the same.
        callback: (chosen: Circle | null) => void tagCtrl.setData({ circle: chosen, category: null }),
      },
    });
  const chooseCategory = () =>
    G.moduleMgr.navigate('SortSelect', {
      param: {
        category: categories,
        sort: category,
        callback: (chosen: Category) => void tagCtrl.setData({ category: chosen }),
      },
    });
  // False once MOST_TOPICS are selected, which removes the button; pressing a selected topic still
  // opens the selection page. With at least one topic the button follows the topics, with none it
  // stands at the end of the row.
  const another = topics.length < MOST_TOPICS && (
    <Tag icon="publish_topic" title={LANG.add_topic} onPress={chooseTopics} />
  );
  // A topic's key joins its id and name, because a newly created topic may have no id and is then
  // told apart by its name.
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={{ flexGrow: 0 }}
      contentContainerStyle={ROW}
    >
      {topics.map((topic) => (
        <Tag
          key={`${topic.gambitId}${topic.gambitName}`}
          icon="publish_topic_add"
          title={topic.gambitName}
          onPress={chooseTopics}
          onDelete={() => void tagCtrl.setData({ topics: topics.filter((each) => each !== topic) })}
        />
      ))}
      {topics.length > 0 && another}
      {hasPlaces && (
        <Tag
          icon="square_position"
          title={location?.name ?? LANG.add_location}
          mayBeWrong={!!location?.isAbroad}
          onPress={locate}
          onDelete={location ? () => void tagCtrl.setData({ location: null }) : undefined}
        />
      )}
      <Tag
        icon="publish_circle"
        title={circle?.name ?? LANG.select_circle}
        onPress={chooseCircle}
        onDelete={circle ? () => void tagCtrl.setData({ circle: null, category: null }) : undefined}
      />
      {categories.length > 0 && (
        <Tag
          icon="publish_sort"
          title={category?.name ?? LANG.select_sort}
          onPress={chooseCategory}
          onDelete={category ? () => void tagCtrl.setData({ category: null }) : undefined}
        />
      )}
      {!topics.length && another}
    </ScrollView>
  );
}

/**
 * Pairs each field of the selection with the type under which its change is reported. The order is
 * also the order of the reports.
 */
const CHOICES = [
  ['topics', MOMENT_TAG_TYPE.TOPIC],
  ['circle', MOMENT_TAG_TYPE.CIRCLE],
  ['category', MOMENT_TAG_TYPE.CATEGORY],
  ['location', MOMENT_TAG_TYPE.LOCATION],
] as const;

interface StandaloneTagBarProps extends Omit<TagBarProps, 'tagCtrl'>, Partial<Omit<Belonging, 'topics'>> {
  topicList?: readonly Topic[];
  onDataChange: (type: MOMENT_TAG_TYPE, value: unknown) => void;
}
/** The same for a post that stores its own selection. */
export function StandaloneTagBar({ topicList: topics = [], onDataChange, ...props }: StandaloneTagBarProps): ReactNode {
  const { circle = null, category = null, location = null } = props;
  // The props only supply the initial selection. The emitter is created on the first render and
  // kept, so later values of these props don't change it.
  const [tagCtrl] = useState(() => createEmitter<Belonging>({ topics, circle, category, location }));
  const told = useRef(tagCtrl.data);
  useListener(tagCtrl, [ke.Emitter.ON_DATA], () => {
    const before = told.current;
    told.current = { ...tagCtrl.data };
    for (const [name, type] of CHOICES) {
      // Values are compared by identity. For example, choosing another circle while a category is
      // set gives two calls: CIRCLE with the new circle, then CATEGORY with null. If no category
      // was set, only the first call is made.
      const value = tagCtrl.data[name];
      if (value !== before[name]) onDataChange(type, value);
    }
  });
  return <TagBar {...props} tagCtrl={tagCtrl} />;
}

interface TagProps {
  icon: string;
  title: string;
  /** The location was determined automatically; a press explains that it may be wrong. */
  mayBeWrong?: boolean;
  onPress: () => void;
  /** Removes the selected value. */
  onDelete?: () => void;
}
/**
 * `onDelete` also decides the look: a tag that has it counts as selected, turns violet and gets a
 * cross, while one without it stays grey and only offers a choice.
 */
const Tag = ({ icon, title, mayBeWrong, onPress, onDelete }: TagProps): ReactNode => (
  <View style={[TAG, !!onDelete && { backgroundColor: VIOLET_BACKGROUND }]}>
    <ButtonShell aria-label={title} style={NAME} onPress={onPress}>
      <Image
        source={icon}
        resizeMode="contain"
        tintColor={onDelete ? VIOLET : '#7A7A90'}
        style={{ width: du(32), height: du(32) }}
      />
      <Text
        numberOfLines={1}
        style={{ fontSize: du(25), color: onDelete ? VIOLET_TEXT : '#5C5C70', maxWidth: du(360) }}
      >
        {title}
      </Text>
      {mayBeWrong && <Icon source="common_release_prompt" size={du(24)} color={VIOLET} />}
    </ButtonShell>
    {onDelete && (
      <ButtonShell aria-label={`${G.LANG.common_btn_del} ${title}`} hitSlop={du(12)} onPress={onDelete}>
        <Icon source="common_close" size={du(18)} color={VIOLET} />
      </ButtonShell>
    )}
  </View>
);
const ROW = { gap: du(12), padding: du(32), paddingTop: du(16) };
/**
 * The radius of 28 is half the height of 56, which makes the ends of a tag round. Change both
 * together.
 */
const TAG = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(12),
  height: du(56),
  paddingHorizontal: du(16),
  borderRadius: du(28),
  backgroundColor: BACKGROUND,
} as const;
const NAME = { flexDirection: 'row', alignItems: 'center', gap: du(6), height: '100%' } as const;
