import type { ReactNode } from 'react';
import { G } from '../../../framework';
import type { Id } from '../../../model/ids';
import { obtainHotCircleList, searchCircle } from '../../../model/rest/services';
import { blocksOf, wordsOf } from '../../../ui/html/blocks';
import type { ScreenProps } from '../../../ui/screen';
import { FoundLine } from '../FoundLine';
import { NameSearch } from '../NameSearch';

interface Found {
  circleId: Id;
  name?: string;
  /** The name as HTML with the search word highlighted; some servers send nothing else. */
  highLightName?: string;
  hot?: number;
}
const nameOf = ({ name, highLightName = '' }: Found): string => name ?? wordsOf(blocksOf(highLightName));

interface Params {
  callback?: (circle: Found) => void;
}

/** Searches circles by name, to open one or to return it to the calling page. */
export default function CircleSearch({ route }: ScreenProps<Params | undefined>): ReactNode {
  const { callback } = route.params ?? {};
  const pick = (circle: Found): void => {
    if (!callback) return G.moduleMgr.push('CircleDetail', { param: { circleId: circle.circleId } });
    callback({ ...circle, name: nameOf(circle) });
    G.moduleMgr.goBack();
  };
  return (
    <NameSearch<Found>
      placeholder={G.LANG.please_input_circle_name}
      emptyText={G.LANG.find_no_relevant_circle}
      popular={obtainHotCircleList<Found[]>}
      find={searchCircle<Found[]>}
      line={(circle, word) => (
        <FoundLine
          key={circle.circleId}
          icon="circle_icon"
          name={nameOf(circle)}
          word={word}
          note={word && `${G.LANG.hot_degree}${G.convertNum(circle.hot ?? 0)}`}
          position="圈子搜索"
          onPress={() => pick(circle)}
        />
      )}
    />
  );
}
