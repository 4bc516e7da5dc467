import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import { editCircle, obtainCircleEditInfo } from '../../../model/rest/services';
import { createEmitter, transformSize as du } from '../../../ui';
import { type CircleDraft, draftOf, fieldOf, hasChanged, type Id, type Known, PARTS, type Part } from './draft';
import { FormPage, Submit } from './FormPage';
import { FIELDS, useLists } from './parts';

const IN_REVIEW = 307;
const REFUSED_BEFORE = 308;

function tellOutcome(status?: number): void {
  const { LANG } = G;
  const leave = { onClose: () => G.moduleMgr.goBack() };
  if (status === undefined) {
    const done = { title: LANG.submit_success, content: LANG.submit_circle_success_apply_tips };
    G.modal.show('createCircle', { ...done, ...leave });
  } else if (status === IN_REVIEW) {
    const same = { title: LANG.submit_again, content: LANG.submit_same_content_tips };
    G.modal.show('createCircle', { ...same, btnTitle: LANG.resubmit });
  } else if (status === REFUSED_BEFORE) {
    const same = { title: LANG.resubmit, content: LANG.submit_same_content_not_pass_tips };
    G.modal.show('createCircle', { ...same, btnTitle: LANG.know });
  }
}

/** Changes of a circle; each is looked at before it holds, and is sent on its own. */
export default function EditCircle({ route }: ScreenProps): ReactNode {
  const { circleId } = route.params as { circleId: Id };
  const lists = useLists();
  const [known, setKnown] = useState<Known>();
  const [draft] = useState<CircleDraft>(() => createEmitter(draftOf({})));
  useData(draft);
  useEffect(() => {
    obtainCircleEditInfo<Known>(circleId).then(
      (info) => {
        draft.setData(draftOf(info));
        setKnown(info);
      },
      () => G.moduleMgr.goBack(),
    );
  }, [circleId, draft]);
  const send = (part: Part): void => {
    editCircle({ circleId, ...fieldOf(part, draft) }).then(
      () => tellOutcome(),
      ({ status = 0 }: { status?: number } = {}) => tellOutcome(Number(status)),
    );
  };
  return (
    <FormPage title={G.LANG.edit_circle}>
      <Text style={{ fontSize: du(26), color: '#9A9AAE', marginTop: du(24) }}>{G.LANG.please_change_if_you_need}</Text>
      {PARTS.map((part) => {
        const Field = FIELDS[part];
        return (
          <View key={part}>
            <Field draft={draft} lists={lists} />
            <Submit
              title={G.LANG.submit_reviewed}
              isReady={hasChanged(part, draft, known)}
              onPress={() => send(part)}
            />
          </View>
        );
      })}
    </FormPage>
  );
}
