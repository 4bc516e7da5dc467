import type { ReactNode } from 'react';
import type { FoundCircle } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { obtainHotCircleList, searchCircle } from '../../../model/rest/services';
import { blocksOf, wordsOf } from '../../../ui/html/blocks';
import type { ScreenProps } from '../../../ui/screen';
import { FoundLine } from '../FoundLine';
import { NameSearch } from '../NameSearch';

const nameOf = ({ name, highLightName = '' }: FoundCircle): string => name ?? wordsOf(blocksOf(highLightName));

interface Params {
  callback?: (circle: FoundCircle) => void;
}

/** Searches circles by name, to open one or to return it to the calling page. */
export default function CircleSearch({ route }: ScreenProps<Params | undefined>): ReactNode {
  const { callback } = route.params ?? {};
  const pick = (circle: FoundCircle): void => {
    if (!callback) return G.moduleMgr.push('CircleDetail', { param: { circleId: circle.circleId } });
    callback({ ...circle, name: nameOf(circle) });
    G.moduleMgr.goBack();
  };
  return (
    <NameSearch<FoundCircle>
      placeholder={G.LANG.please_input_circle_name}
      emptyText={G.LANG.find_no_relevant_circle}
      popular={obtainHotCircleList}
      find={searchCircle}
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
