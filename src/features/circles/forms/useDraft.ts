import { useState } from 'react';
import type { CircleEntered } from '../../../data/requests/circles';
import { useData } from '../../../framework/rx';
import { createEmitter, useThisPage } from '../../../ui';
import { useKeptPage } from '../../../ui/panels';
import type { ScreenProps } from '../../../ui/screen';
import { useOnce } from '../../../ui/useOnce';
import { type CircleDraft, draftOf, isEdited } from './draft';

/**
 * Fills a form with the data on the server. Without it nothing can be edited, so the page closes; the user has been
 * told the reason. `goBack` asks before it discards what the user has entered.
 */
export function useDraft(
  navigation: ScreenProps['navigation'],
  ask: () => Promise<CircleEntered>,
): { draft: CircleDraft; known?: CircleEntered; goBack: () => void } {
  const [known, setKnown] = useState<CircleEntered>();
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
  const goBack = useKeptPage(navigation, !!known && isEdited(draft, known));
  return { draft, known, goBack };
}
