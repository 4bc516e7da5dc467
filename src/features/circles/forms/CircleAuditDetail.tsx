import type { ReactNode } from 'react';
import { G } from '../../../framework';
import type { Id } from '../../../model/ids';
import { obtainCircleAuditRecordsDetail, updateCircleApply } from '../../../model/rest/services';
import { useThisPage } from '../../../ui';
import { modal } from '../../../ui/panels/modal';
import type { ScreenProps } from '../../../ui/screen';
import { fieldOf, hasChanged, PARTS, TYPE } from './draft';
import { FormPage, Submit } from './FormPage';
import { FIELDS, useLists } from './parts';
import { useDraft } from './useDraft';

interface Params {
  id: Id;
  type?: number;
}
/** A rejected application, which can be changed and sent again. */
export default function CircleAuditDetail({ route, navigation }: ScreenProps<Params>): ReactNode {
  const { id, type = TYPE.CREATE } = route.params;
  const lists = useLists();
  const { draft, known, goBack } = useDraft(navigation, () => obtainCircleAuditRecordsDetail(id));
  // An application for a new circle has all parts, any other only the changed one.
  const parts = PARTS.filter((_, at) => type === TYPE.CREATE || at + 1 === type);
  const { leave } = useThisPage();
  const applyAgain = () => {
    const changes = Object.assign({}, ...parts.map((part) => fieldOf(part, draft)));
    return updateCircleApply({ id, nameInfo: null, icon: null, catalogId: null, ...changes }).then(
      () => modal.show('createCircle', { onClose: leave }),
      () => {},
    );
  };
  return (
    <FormPage title={G.LANG.modify_apply} goBack={goBack} isLoading={!known}>
      {parts.map((part) => {
        const Field = FIELDS[part];
        return <Field key={part} draft={draft} lists={lists} nameHint={G.LANG.circle_example} />;
      })}
      <Submit
        title={G.LANG.resubmit}
        isReady={parts.some((part) => hasChanged(part, draft, known))}
        onPress={applyAgain}
      />
    </FormPage>
  );
}
