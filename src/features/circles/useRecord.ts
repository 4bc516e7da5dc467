import { useCallback, useEffect, useRef, useState } from 'react';
import { G } from '../../framework';

interface Loaded<Record_> {
  record?: Record_;
  hasFailed: boolean;
  reload: () => void;
  change: (fields: Partial<Record_>) => void;
}

/** The record behind a page. One that no longer exists (`gone`) leads back; the request has told the user. */
export function useRecord<Record_ extends object>(ask: () => Promise<Record_>, gone: number): Loaded<Record_> {
  const [record, setRecord] = useState<Record_>();
  const [hasFailed, setFailed] = useState(false);
  const isHere = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page asks for one thing as long as it is open.
  const reload = useCallback(() => {
    setFailed(false);
    ask().then(setRecord, (error: { status?: number } | undefined) => {
      // Whoever has left meanwhile must not be led out of the next page as well.
      if (!isHere.current) return;
      if (Number(error?.status) === gone) G.moduleMgr.goBack();
      else setFailed(true);
    });
  }, []);
  useEffect(() => {
    isHere.current = true;
    reload();
    return () => {
      isHere.current = false;
    };
  }, [reload]);
  const change = (fields: Partial<Record_>) => setRecord((now) => now && { ...now, ...fields });
  return { record, hasFailed, reload, change };
}
