import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { ScrollView, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { obtainHotCircleList, searchCircle } from '../../../model/rest/services';
import {
  transformSize as du,
  type FetchPage,
  KePage,
  PagedList,
  type PagedListHandle,
  SearchHeader,
} from '../../../ui';
import { INK } from '../../../ui/colours';
import { FoundLine } from '../FoundLine';

interface Found {
  circleId: Id;
  name: string;
  highLightName?: string;
  hot?: number;
}

/** A circle by its name, to be opened or handed to whoever asked for one. */
export default function CircleSearch({ route }: ScreenProps): ReactNode {
  const { callback } = (route.params ?? {}) as { callback?: (circle: Found) => void };
  const [hot, setHot] = useState<readonly Found[]>([]);
  const [word, setWord] = useState('');
  const list = useRef<PagedListHandle<Found>>(null);
  useEffect(() => {
    obtainHotCircleList<Found[] | undefined>().then(
      (found) => setHot(found ?? []),
      () => {},
    );
  }, []);
  const pick = (circle: Found): void => {
    if (!callback) return G.moduleMgr.push('CircleDetail', { param: { circleId: circle.circleId } });
    callback(circle);
    G.moduleMgr.goBack();
  };
  const fetch: FetchPage<Found> = (_page, ok, fail) => {
    searchCircle<Found[] | undefined>(word).then(
      (found) => ok(found ?? [], 0),
      (error?: { code?: number }) => fail(error?.code),
    );
  };
  return (
    <KePage style={{ backgroundColor: '#FFF' }}>
      <SearchHeader placeholder={G.LANG.please_input_circle_name} onTextChange={(text) => setWord(text.trim())} />
      {word ? (
        <PagedList<Found>
          key={word}
          ref={list}
          onFetch={fetch}
          allowLoadMore={false}
          keyboardShouldPersistTaps="handled"
          emptyText={G.LANG.find_no_relevant_circle}
          renderItem={({ item }) => (
            <FoundLine
              icon="circle_icon"
              name={item.name}
              word={word}
              note={`${G.LANG.hot_degree} ${G.convertNum(item.hot ?? 0)}`}
              position="圈子搜索"
              onPress={() => pick(item)}
            />
          )}
        />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled">
          <Text style={TITLE}>{G.LANG.hot}</Text>
          <View>
            {hot.map((circle) => (
              <FoundLine
                key={circle.circleId}
                icon="circle_icon"
                name={circle.name}
                position="圈子搜索"
                onPress={() => pick(circle)}
              />
            ))}
          </View>
        </ScrollView>
      )}
    </KePage>
  );
}
const TITLE = { fontSize: du(36), fontWeight: '700', color: INK, margin: du(30), marginBottom: du(10) } as const;
