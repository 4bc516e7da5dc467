import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G } from '../../../framework';
import { useData } from '../../../framework/rx';
import { obtainCircleAuditRecordsDetail, updateCircleApply } from '../../../model/rest/services';
import { createEmitter } from '../../../ui';
import { type CircleDraft, draftOf, fieldOf, hasChanged, type Id, type Known, PARTS } from './draft';
import { FormPage, Submit } from './FormPage';
import { FIELDS, useLists } from './parts';

const CREATE = 0;

/** An application that was refused, to be sent again with other words or pictures. */
export default function CircleAuditDetail({ route }: ScreenProps): ReactNode {
  const { id, type = CREATE } = route.params as { id: Id; type?: number };
  const lists = useLists();
  const [known, setKnown] = useState<Known>();
  const [draft] = useState<CircleDraft>(() => createEmitter(draftOf({})));
  useData(draft);
  useEffect(() => {
    obtainCircleAuditRecordsDetail<Known>(id).then(
      (info) => {
        draft.setData(draftOf(info));
        setKnown(info);
      },
      () => {},
    );
  }, [id, draft]);
  // An application for a new circle has all parts, any other the one that it is about.
  const parts = PARTS.filter((_, at) => type === CREATE || at + 1 === type);
  const send = (): void => {
    const changes = Object.assign({}, ...parts.map((part) => fieldOf(part, draft)));
    updateCircleApply({ id, nameInfo: null, icon: null, catalogId: null, ...changes }).then(
      () => G.modal.show('createCircle', { onClose: () => G.moduleMgr.goBack() }),
      () => {},
    );
  };
  return (
    <FormPage title={G.LANG.modify_apply}>
      {parts.map((part) => {
        const Field = FIELDS[part];
        return <Field key={part} draft={draft} lists={lists} />;
      })}
      <Submit title={G.LANG.resubmit} isReady={parts.some((part) => hasChanged(part, draft, known))} onPress={send} />
    </FormPage>
  );
}
