import { type ReactNode, useEffect, useState } from 'react';
import { View } from '../../framework/rx';
import { transformSize as du } from '../../ui';
import { Failed } from '../../ui/lists/PagedList';

interface Answer<Data> {
  data?: Data;
  setData: (change: (known?: Data) => Data) => void;
  /** Stands in the place of the answer when there is none, and lets the user ask again. */
  lost: ReactNode;
}

/** What a server says to the question with which a page opens. */
export function useAnswer<Data extends object>(ask: () => Promise<Data>): Answer<Data> {
  const [data, setData] = useState<Data>();
  const [isLost, setLost] = useState(false);
  const load = () => {
    setLost(false);
    ask().then(setData, () => setLost(true));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: the page asks once when it opens.
  useEffect(load, []);
  const lost = isLost && (
    <View style={{ marginTop: du(160) }}>
      <Failed retry={load} />
    </View>
  );
  return { data, setData, lost };
}
