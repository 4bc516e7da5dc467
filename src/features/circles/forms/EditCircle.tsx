import type { ReactNode } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { editCircle, obtainCircleEditInfo } from '../../../model/rest/services';
import { Button, du, useSending, useThisPage } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { modal } from '../../../ui/panels/modal';
import type { ScreenProps } from '../../../ui/screen';
import { fieldOf, hasChanged, PARTS, type Part } from './draft';
import { FormPage } from './FormPage';
import { FIELDS, useLists } from './parts';
import { useDraft } from './useDraft';

const { CIRCLE_EXIST_CHECKINFO_NOTPASS, CIRCLE_EXIST_CHECKINFO_REJECT } = CFG_ID.c_msgCode;

/** Whoever has left the page meanwhile reads it in a short note. */
function explain(refusal: { title: string; content: string }): void {
  if (ke.isPageLeft()) ke.MSG.show(refusal.content);
  else modal.show('createCircle', refusal);
}
function showOutcome(onClose: () => void, status?: number): void {
  const { LANG } = G;
  if (status === undefined) {
    const done = { title: LANG.submit_success, content: LANG.submit_circle_success_apply_tips };
    modal.show('createCircle', { ...done, onClose });
  } else if (status === CIRCLE_EXIST_CHECKINFO_NOTPASS) {
    explain({ title: LANG.submit_again, content: LANG.submit_same_content_tips });
  } else if (status === CIRCLE_EXIST_CHECKINFO_REJECT) {
    explain({ title: LANG.resubmit, content: LANG.submit_same_content_not_pass_tips });
  }
}

/** Changes a circle; each change is sent separately and needs a review. */
export default function EditCircle({ route, navigation }: ScreenProps<{ circleId: Id }>): ReactNode {
  const { circleId } = route.params;
  const lists = useLists();
  const { draft, known, goBack } = useDraft(navigation, () => obtainCircleEditInfo(circleId));
  const { leave } = useThisPage();
  const { isSending, send } = useSending();
  const apply = (part: Part): void => {
    const request = editCircle({ circleId, ...fieldOf(part, draft) }).then(
      () => showOutcome(leave),
      ({ status = 0 }: { status?: number } = {}) => showOutcome(leave, Number(status)),
    );
    send(request);
  };
  return (
    <FormPage title={G.LANG.edit_circle} goBack={goBack} isLoading={!known}>
      <Text style={{ fontSize: du(26), color: GREY_550, marginVertical: du(24) }}>
        {G.LANG.please_change_if_you_need}
      </Text>
      {PARTS.map((part) => {
        const Field = FIELDS[part];
        return (
          <View key={part}>
            <Field draft={draft} lists={lists} />
            <Button
              look="outlined"
              title={G.LANG.submit_reviewed}
              disabled={isSending || !hasChanged(part, draft, known)}
              style={SUBMIT}
              onPress={() => apply(part)}
            />
          </View>
        );
      })}
    </FormPage>
  );
}

const SUBMIT = { alignSelf: 'center', width: du(360), height: du(76), marginBottom: du(32) } as const;
