import type { ReactNode } from 'react';
import type { TopicInfo } from '../../../data/requests/circles';
import { G, ke } from '../../../framework';
import { postsAbout } from '../../../model/posts/topics';
import { searchTopic } from '../../../model/rest/services';
import { useSending, useThisPage } from '../../../ui';
import { VIOLET } from '../../../ui/colours';
import type { ScreenProps } from '../../../ui/screen';
import { FoundLine } from '../FoundLine';
import { isSensitive } from '../isSensitive';
import { NameSearch } from '../NameSearch';

/** New topics have no id yet. */
type Topic = Partial<TopicInfo> & Pick<TopicInfo, 'gambitName'>;

const LONGEST = 60;

function accepts(name: string): boolean {
  if (name.length <= LONGEST) return true;
  ke.MSG.show(ke.STR.placeholder(G.LANG.topic_name_max_length_tips, { num: LONGEST }));
  return false;
}

/** The search results and, if no topic has exactly that name, a new topic. */
async function orNew(gambitName: string): Promise<readonly Topic[]> {
  const found = (await searchTopic(gambitName).catch(() => undefined)) ?? [];
  const isKnown = found.some((topic) => topic.gambitName === gambitName);
  return isKnown || gambitName.length > LONGEST ? found : [...found, { gambitName }];
}

interface Params {
  callback?: (topic: Topic) => void;
}
/** Searches topics by name; callers that want a topic may also get a new one. */
export default function TopicSearch({ route }: ScreenProps<Params | undefined>): ReactNode {
  const { callback } = route.params ?? {};
  const here = useThisPage();
  const { isSending, send } = useSending();
  const pick = async (topic: Topic): Promise<void> => {
    if (!callback) return G.moduleMgr.push('TopicDetail', { param: { gambitId: topic.gambitId ?? '' } });
    const isRefused = await isSensitive(topic.gambitName).catch(() => null);
    if (!here.isOpen() || isRefused === null) return;
    if (isRefused !== false) return void ke.MSG.show(isRefused ? G.LANG.sensitive_word : ke.BAD_ANSWER);
    callback(topic);
    here.leave();
  };
  const noteOf = ({ gambitId, postCount = 0 }: Topic): string =>
    gambitId ? postsAbout({ discussCount: postCount }) : G.LANG.create;
  return (
    <NameSearch<Topic>
      placeholder={G.LANG.please_input_topic}
      emptyText={G.LANG.find_no_relevant_topic}
      accepts={accepts}
      popular={() => searchTopic('')}
      find={callback ? orNew : searchTopic}
      line={(topic, word) => (
        <FoundLine
          key={topic.gambitName}
          icon="topic_icon2"
          name={topic.gambitName}
          word={word}
          note={word && noteOf(topic)}
          noteColour={topic.gambitId ? undefined : VIOLET}
          position="话题搜索"
          onPress={() => isSending || send(pick(topic))}
        />
      )}
    />
  );
}
