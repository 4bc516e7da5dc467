import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { ScrollView, Text } from '../../../framework/rx';
import { searchTopic, verifySensitiveWord } from '../../../model/rest/services';
import { transformSize as du, type FetchPage, KePage, PagedList, SearchHeader } from '../../../ui';
import { INK, VIOLET } from '../../../ui/colours';
import { FoundLine } from '../FoundLine';
import type { Topic } from '../rows';

const LONGEST = 60;
const CLEAN = 1;

/** A topic by its name; whoever asked for one may get a new one, too. */
export default function TopicSearch({ route }: ScreenProps): ReactNode {
  const { callback } = (route.params ?? {}) as { callback?: (topic: Topic) => void };
  const [hot, setHot] = useState<readonly Topic[]>([]);
  const [word, setWord] = useState('');
  useEffect(() => {
    searchTopic<Topic[] | undefined>('').then(
      (found) => setHot(found ?? []),
      () => {},
    );
  }, []);
  const type = (text: string): void => {
    const next = text.trim();
    if (next.length <= LONGEST) setWord(next);
    else G.Tools.KeMsg(ke.STR.placeholder(G.LANG.topic_name_max_length_tips, { num: LONGEST }));
  };
  const fetch: FetchPage<Topic> = (_page, ok, fail) => {
    const own = { gambitName: word };
    searchTopic<Topic[] | undefined>(word).then(
      (found = []) => {
        const isNew = callback && !found.some(({ gambitName }) => gambitName === word);
        ok(isNew ? [...found, own] : found, 0);
      },
      (error?: { code?: number }) => (callback ? ok([own], 0) : fail(error?.code)),
    );
  };
  const pick = async (topic: Topic): Promise<void> => {
    if (!callback) return G.moduleMgr.push('TopicDetail', { param: { gambitId: topic.gambitId } });
    const { status } = await verifySensitiveWord<{ status?: number }>(topic.gambitName).catch(() => ({
      status: undefined,
    }));
    if (status !== CLEAN) return G.Tools.KeMsg(status === undefined ? G.LANG.net_weak_retry : G.LANG.sensitive_word);
    callback(topic);
    G.moduleMgr.goBack();
  };
  const line = (topic: Topic, isFound: boolean) => (
    <FoundLine
      key={topic.gambitName}
      icon="topic_icon2"
      name={topic.gambitName}
      word={isFound ? word : ''}
      note={isFound ? (topic.gambitId ? `${G.LANG.post} ${topic.postCount ?? 0}` : G.LANG.create) : undefined}
      noteColour={topic.gambitId ? undefined : VIOLET}
      position="话题搜索"
      onPress={() => void pick(topic)}
    />
  );
  return (
    <KePage style={{ backgroundColor: '#FFF' }}>
      <SearchHeader placeholder={G.LANG.please_input_topic} onTextChange={type} />
      {word ? (
        <PagedList<Topic>
          key={word}
          onFetch={fetch}
          allowLoadMore={false}
          keyboardShouldPersistTaps="handled"
          emptyText={G.LANG.find_no_relevant_topic}
          renderItem={({ item }) => line(item, true)}
        />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled">
          <Text style={TITLE}>{G.LANG.hot}</Text>
          {hot.map((topic) => line(topic, false))}
        </ScrollView>
      )}
    </KePage>
  );
}
const TITLE = { fontSize: du(36), fontWeight: '700', color: INK, margin: du(30), marginBottom: du(10) } as const;
