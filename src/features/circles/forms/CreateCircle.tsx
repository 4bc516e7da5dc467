import { type ReactNode, useEffect } from 'react';
import { CFG_ID } from '../../../data/messages';
import type { CircleEntered } from '../../../data/requests/circles';
import { G, ke } from '../../../framework';
import { createCircle, getCircleInstructions } from '../../../model/rest/services';
import { STORAGE_KEY } from '../../../model/storage/keys';
import { useSending, useThisPage } from '../../../ui';
import { modal } from '../../../ui/panels/modal';
import type { ScreenProps } from '../../../ui/screen';
import { fieldOf, isNamed } from './draft';
import { FormPage, Submit } from './FormPage';
import { FIELDS, useLists } from './parts';
import { useDraft } from './useDraft';

const SEEN = STORAGE_KEY.see_circle_ins;
const PARTS = ['name', 'logo', 'catalog'] as const;

/** Shows the rules automatically until the user has read them; closes them together with the page. */
function useRules(): void {
  useEffect(() => {
    let isHere = true;
    let isShown = false;
    const show = async (): Promise<void> => {
      const des = await getCircleInstructions().catch(ke.quietly);
      if (!des || (await G.LocalStorage.getItem(SEEN)) || !isHere) return;
      isShown = true;
      const onClose = (): void => {
        isShown = false;
        if (isHere) void G.LocalStorage.setItem(SEEN, '1');
      };
      modal.show('circleIns', { des, onClose });
    };
    void show();
    return () => {
      isHere = false;
      if (isShown) modal.close();
    };
  }, []);
}

/** Starts with an empty name in the user's language. */
async function newCircle(): Promise<CircleEntered> {
  const { rnLang: language = 'zh' } = G.sdkCfg.appConfigData;
  return { nameInfo: [{ language, name: '', langName: G.LangUtils.getLocalLanguage(language) }] };
}

/** Applies for a new circle. */
export default function CreateCircle({ navigation }: ScreenProps): ReactNode {
  const lists = useLists();
  const { draft, known, goBack } = useDraft(navigation, newCircle);
  useRules();

  const { leave } = useThisPage();
  const { isSending, send } = useSending();
  const apply = async (): Promise<void> => {
    const application = Object.assign({}, ...PARTS.map((part) => fieldOf(part, draft)));
    const isSent = await createCircle(application).then(
      () => true,
      () => false,
    );
    if (!isSent) return;
    const { submit_success: title, submit_circle_success_apply_tips: content } = G.LANG;
    modal.show('createCircle', { title, content, onClose: leave });
  };
  const confirm = () => ke.MSG.show(CFG_ID.c_msgCode.CREATE_CIRCLE_CONFIRM, () => send(apply()));
  const { icon, catalog } = draft.data;
  return (
    <FormPage title={G.LANG.create_circle} goBack={goBack} hasRules isLoading={!known}>
      {PARTS.map((part) => {
        const Field = FIELDS[part];
        return <Field key={part} draft={draft} lists={lists} />;
      })}
      <Submit
        title={G.LANG.submit_reviewed}
        isReady={isNamed(draft) && !!icon && !!catalog && !isSending}
        onPress={confirm}
      />
    </FormPage>
  );
}
