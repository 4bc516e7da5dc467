import { type ReactNode, useEffect, useRef, useState } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useData, useListener } from '../../../framework/rx';
import { createCircle, getCircleInstructions } from '../../../model/rest/services';
import { createEmitter, useSending, useThisPage } from '../../../ui';
import { useOnce } from '../../../ui/useOnce';
import { type CircleDraft, draftOf, fieldOf, isNamed } from './draft';
import { FormPage, Submit } from './FormPage';
import { FIELDS, useLists } from './parts';

const SEEN = 'see_circle_ins';
const PARTS = ['name', 'logo', 'catalog'] as const;

/** Shows the rules automatically until the user has read them; closes them together with the page. */
function useRules(): void {
  useEffect(() => {
    let isHere = true;
    let isShown = false;
    const show = async (): Promise<void> => {
      const des = await getCircleInstructions<string | undefined>().catch(ke.quietly);
      if (!des || (await G.LocalStorage.getItem(SEEN)) || !isHere) return;
      isShown = true;
      const onClose = (): void => {
        isShown = false;
        if (isHere) void G.LocalStorage.setItem(SEEN, '1');
      };
      G.modal.show('circleIns', { des, onClose });
    };
    void show();
    return () => {
      isHere = false;
      if (isShown) G.modal.close();
    };
  }, []);
}

function newCircle(): Partial<CircleDraft['data']> {
  const { rnLang: language = 'zh' } = G.sdkCfg.appConfigData;
  return { ...draftOf({}), names: [{ language, name: '', langName: G.LangUtils.getLocalLanguage(language) }] };
}

/** The form as the user left it, also when a notice led away from it; `forget` ends that. */
function useKeptForm(): { draft: CircleDraft; isComing: boolean; forget: () => void } {
  const [place] = useState(() => `circle_form_${G.accCtrl.data.accountId}`);
  const [draft] = useState<CircleDraft>(() => createEmitter(newCircle()));
  const [isComing, setComing] = useState(true);
  const isKept = useRef(true);
  useData(draft);
  useListener(draft, [ke.Emitter.ON_DATA], () => {
    if (isKept.current) void G.LocalStorage.setItem(place, JSON.stringify(draft.data));
  });
  useOnce(() => {
    void G.LocalStorage.getItem(place).then((stored) => {
      const kept = ke.AC.TOOL.jsonParse(stored ?? '') as CircleDraft['data'] | null;
      if (kept) draft.setData(kept);
      setComing(false);
    });
  });
  const forget = (): void => {
    isKept.current = false;
    void G.LocalStorage.removeItem(place);
  };
  return { draft, isComing, forget };
}

/** Applies for a new circle. */
export default function CreateCircle(): ReactNode {
  const lists = useLists();
  const { draft, isComing, forget } = useKeptForm();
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
    forget();
    const { submit_success: title, submit_circle_success_apply_tips: content } = G.LANG;
    G.modal.show('createCircle', { title, content, onClose: leave });
  };
  const confirm = () => ke.MSG.show(CFG_ID.c_msgCode.CREATE_CIRCLE_CONFIRM, () => send(apply()));
  const { icon, catalog } = draft.data;
  return (
    <FormPage title={G.LANG.create_circle} hasRules isComing={isComing}>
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
