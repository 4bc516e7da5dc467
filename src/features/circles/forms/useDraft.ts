import { useState } from 'react';
import { useData } from '../../../framework/rx';
import { createEmitter, useThisPage } from '../../../ui';
import { useOnce } from '../../../ui/useOnce';
import { type CircleDraft, draftOf, type Known } from './draft';

/**
 * Fills a form with the data on the server. Without it nothing can be edited, so the page closes; the user has been
 * told the reason.
 */
export function useDraft(ask: () => Promise<Known>): { draft: CircleDraft; known?: Known } {
  const [known, setKnown] = useState<Known>();
  const [draft] = useState<CircleDraft>(() => createEmitter(draftOf({})));
  const here = useThisPage();
  useData(draft);
  useOnce(() => {
    ask().then((info) => {
      if (!here.isOpen()) return;
      draft.setData(draftOf(info));
      setKnown(info);
    }, here.leave);
  });
  return { draft, known };
}
