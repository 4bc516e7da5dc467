import { type ReactElement, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { ke } from '../../framework';
import { screen, View } from '../../framework/rx';
import { useBackOnline } from '../device/useBackOnline';
import { leaveToPage } from '../lists/leaveToPage';
import { Failed, Waiting } from '../lists/placeholders';
import { useThisPage } from './useThisPage';

interface Failure {
  /** The server's error code. */
  status?: number | string;
  /** The same from the gateway, or the error code of the connection. */
  code?: number | string;
}
interface State<Data> {
  isAnswered: boolean;
  data?: Data;
  /** Why the last request has failed. */
  code?: number | string;
}
interface Answer<Data> {
  data?: Data;
  /**
   * Updates fields after the user has changed something. A function gets the latest data, which the page may not have
   * rendered yet.
   */
  change: (fields: Partial<Data> | ((known: Data) => Partial<Data>)) => void;
  /**
   * Updates fields in the background, without a message if that fails. Answers may arrive out of order, so only the
   * latest call counts.
   */
  update: (fields: Promise<Partial<Data>>) => void;
  /** Requests the data again; the old data stays until the new arrives. */
  reload: () => Promise<void>;
  /** Shown instead of the data: what stands for it while it loads or, after a failure, a retry button. */
  pending: ReactElement | undefined;
  /** The request has failed; `pending` shows that. */
  hasFailed: boolean;
  /** The `code` for a `Failed` of the page's own. */
  code?: number | string;
}

interface Options {
  /** The code with which the server says that there is no such thing: the page closes. */
  gone?: number;
  /** Stands for the data while it loads; by default a loading indicator. */
  skeleton?: ReactElement;
}

/** Loads the data that a page needs when it opens; after a failure it retries as soon as the phone is online again. */
export function useAnswer<Data>(
  ask: () => Promise<Data>,
  { gone, skeleton = <Waiting /> }: Options = {},
): Answer<Data> {
  const [state, setState] = useState<State<Data>>({ isAnswered: false });
  /** The state after the last change, which the page may not have rendered yet. */
  const latest = useRef(state);
  /** Counts the requests, so that answers to older ones are ignored. */
  const turn = useRef(0);
  const updates = useRef(0);
  const here = useThisPage();
  const set = (changes: Partial<State<Data>>): void => {
    latest.current = { ...latest.current, ...changes };
    setState(latest.current);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page sends the same request as long as it is open.
  const reload = useCallback(() => {
    const asked = ++turn.current;
    if (latest.current.code !== undefined) set({ code: undefined });
    return ask().then(
      (data) => {
        if (asked === turn.current) set({ data, isAnswered: true });
      },
      (failure: Failure = {}) => {
        if (asked !== turn.current) return void ke.quietly(failure);
        if (gone !== undefined && [failure.status, failure.code].map(Number).includes(gone)) return here.leave();
        // Before the first data the page itself shows the failure.
        set({ code: latest.current.isAnswered ? (failure.code ?? ke.NO_ANSWER) : leaveToPage(failure) });
      },
    );
  }, []);
  useEffect(() => void reload(), [reload]);
  // The placeholder retries when the phone is online again as well; once is enough.
  const retry = () => {
    if (latest.current.code !== undefined) void reload();
  };
  useBackOnline(retry);
  const { data, isAnswered, code } = state;
  const hasFailed = code !== undefined;
  const pending = hasFailed ? <Lost code={code} retry={retry} /> : skeleton;
  const change: Answer<Data>['change'] = (fields) => {
    const known = latest.current.data;
    if (known) set({ data: { ...known, ...(fields instanceof Function ? fields(known) : fields) } });
  };
  const update: Answer<Data>['update'] = (fields) => {
    const asked = ++updates.current;
    fields.then((updated) => {
      if (asked === updates.current) change(updated);
    }, ke.quietly);
  };
  return {
    data,
    change,
    update,
    reload,
    pending: isAnswered ? undefined : pending,
    hasFailed: !isAnswered && hasFailed,
    code,
  };
}

const Lost = (props: Parameters<typeof Failed>[0]): ReactNode => (
  <View style={{ minHeight: screen.height / 2, justifyContent: 'center' }}>
    <Failed {...props} />
  </View>
);
