import { useEffect, useState } from 'react';
import { G } from '../../../framework';
import { useData } from '../../../framework/rx';
import { createEmitter } from '../../../ui';
import { type CircleDraft, draftOf, type Known } from './draft';

/** A form filled with what the server knows. Without that nothing can be changed: the page closes, the request has told why. */
export function useKnownDraft(ask: () => Promise<Known>): { draft: CircleDraft; known?: Known } {
  const [known, setKnown] = useState<Known>();
  const [draft] = useState<CircleDraft>(() => createEmitter(draftOf({})));
  useData(draft);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a form is about one thing as long as it is open.
  useEffect(() => {
    let isHere = true;
    ask().then(
      (info) => {
        if (!isHere) return;
        draft.setData(draftOf(info));
        setKnown(info);
      },
      () => {
        if (isHere) G.moduleMgr.goBack();
      },
    );
    return () => {
      isHere = false;
    };
  }, []);
  return { draft, known };
}
