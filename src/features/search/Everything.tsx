import { type ReactNode, useState } from 'react';
import { G, ke } from '../../framework';
import { Text, View } from '../../framework/rx';
import { searchCommon } from '../../model/rest/services';
import { CBtnShell, transformSize as du } from '../../ui';
import { MUTED, TINT, VIOLET } from '../../ui/colours';
import { pill, row } from '../../ui/layout';
import type { Circle, Found } from './found';
import { CircleRow } from './rows';

const ALL = 0;
const FROM_HERE = 3;
const FIRST_CIRCLES = 5;
const LONGEST_WORD = 10;

interface EverythingProps {
  keyword: string;
  onMoreCircle?: () => void;
}
/** Circles that go with the text, posts with it, and others worth reading. */
export function Everything({ keyword, onMoreCircle }: EverythingProps): ReactNode {
  const [circles, setCircles] = useState<readonly Circle[]>();
  const [isFound, setFound] = useState(true);
  const ask = async (page: { currentPage?: number }) => {
    const reply = await searchCommon<Found>({ ...page, keyword, type: ALL, sortType: 0 });
    if (page.currentPage === 1) {
      setCircles(reply.circleList?.data ?? []);
      setFound(!reply.isEmpty);
      ke.emit('REFRESH_HOTSEARCH');
    }
    return [...(reply.postList ?? []), ...(reply.recommendPostList ?? [])];
  };
  const missing = (what: string) => (
    <Text style={{ flex: 1, fontSize: du(27), lineHeight: du(40), color: MUTED }}>
      {`${G.LANG.not_found}"`}
      <Text style={{ color: '#FF3F26' }}>{G.shortenText(keyword, LONGEST_WORD)}</Text>
      {`"${what}`}
    </Text>
  );
  const header = circles && (
    <View style={{ marginBottom: du(16), backgroundColor: '#FFF' }}>
      {!isFound && <View style={MISSING}>{missing(G.LANG.ref_content)}</View>}
      {isFound && !circles.length && (
        <View style={MISSING}>
          {missing(` ${G.LANG.circle}`)}
          <CBtnShell style={CREATE} onPress={() => G.moduleMgr.navigate('CreateCircle')}>
            <Text style={{ fontSize: du(25), color: VIOLET }}>{`+ ${G.LANG.create_circle}`}</Text>
          </CBtnShell>
        </View>
      )}
      {circles.slice(0, FIRST_CIRCLES).map((circle) => (
        <CircleRow key={circle.circleId} circle={circle} word={keyword} from={FROM_HERE} />
      ))}
      {circles.length > FIRST_CIRCLES && (
        <CBtnShell style={{ alignItems: 'center', padding: du(20) }} onPress={onMoreCircle}>
          <Text style={{ fontSize: du(26), color: VIOLET }}>{`${G.LANG.more} >`}</Text>
        </CBtnShell>
      )}
    </View>
  );
  return <G.PostListView pageName="Search" getData={ask} header={header} emptyText={G.LANG.not_found_search} />;
}

const MISSING = { ...row, gap: du(20), padding: du(32) } as const;
const CREATE = { ...pill(60), paddingHorizontal: du(24), backgroundColor: TINT } as const;
