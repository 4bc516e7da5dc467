import { type ReactElement, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { ke } from '../../framework';
import { screen, useHear, View } from '../../framework/rx';
import { Failed, Waiting } from '../lists/PagedList';
import { useHere } from './useHere';

interface Refusal {
  /** The server's own number of what is wrong. */
  status?: number | string;
  /** Of the connection. */
  code?: number;
}
interface Answer<Data> {
  data?: Data;
  /** What has become of it since. */
  change: (fields: Partial<Data>) => void;
  /** Asks again; what is there stays until the new answer has come, and if none comes. */
  reload: () => Promise<void>;
  /** Stands in the place of the answer: it says that it is coming or, when it doesn't, lets the user ask again. */
  pending: ReactElement | undefined;
  /** It has not come; `pending` says so. */
  hasFailed: boolean;
}

/**
 * What the server says to the question with which a page opens; where it fails, it is asked again as soon as the connection
 * is back. If it says that the thing is `gone`, the page closes.
 */
export function useAnswer<Data>(ask: () => Promise<Data>, gone?: number): Answer<Data> {
  const [data, setData] = useState<Data>();
  const [refusal, setRefusal] = useState<Refusal>();
  const [isAnswered, setAnswered] = useState(false);
  const isKnown = useRef(false);
  /** Counts the questions: what answers an older one comes too late. */
  const turn = useRef(0);
  const hasLost = useRef(false);
  const here = useHere();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page asks for one thing as long as it is open.
  const reload = useCallback(() => {
    const asked = ++turn.current;
    hasLost.current = false;
    setRefusal(undefined);
    return ask().then(
      (answer) => {
        if (asked !== turn.current) return;
        isKnown.current = true;
        setData(answer);
        setAnswered(true);
      },
      (error: Refusal = {}) => {
        if (asked !== turn.current) return void ke.quietly(error);
        if (gone !== undefined && Number(error.status) === gone) return here.leave();
        // Until something has come the page itself says that it hasn't.
        if (!isKnown.current) ke.quietly(error);
        hasLost.current = true;
        setRefusal(error);
      },
    );
  }, []);
  useEffect(() => void reload(), [reload]);
  // Also what stands in the place of the answer tries again with the connection: once is enough.
  const retry = () => {
    if (hasLost.current) void reload();
  };
  useHear({
    NETWORK_CHANGE: (isConnected) => {
      if (isConnected) retry();
    },
  });
  const coming = refusal ? <Lost code={refusal.code} retry={retry} /> : <Waiting />;
  const change = (fields: Partial<Data>) => setData((known) => known && { ...known, ...fields });
  return { data, change, reload, pending: isAnswered ? undefined : coming, hasFailed: !isAnswered && !!refusal };
}

const Lost = (props: Parameters<typeof Failed>[0]): ReactNode => (
  <View style={{ minHeight: screen.height / 2, justifyContent: 'center' }}>
    <Failed {...props} />
  </View>
);
