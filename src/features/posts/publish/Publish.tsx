import { type ReactNode, Suspense, useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { G, ke } from '../../../framework';
import { KeyboardAvoidingView, useBackPress, useData, useHear, View } from '../../../framework/rx';
import { Page, useThisPage, widget } from '../../../ui';
import { modal } from '../../../ui/panels/modal';
import type { ScreenProps } from '../../../ui/screen';
import { useOnce } from '../../../ui/useOnce';
import { Composer, type Preset } from './Composer';
import type { EditorViewHandle } from './editor/EditorView';
import { PublishHeader } from './PublishHeader';
import { isLongKind } from './request';
import { ShortPost } from './ShortPost';
import { TagBar } from './TagBar';

const RichPostEditor = widget(() => import('./editor/RichPostEditor'), 'RichPostEditor');

const CARD = 3;
const BACK_UP_MS = 3000;

/** The page for writing a new post of any type. */
export default function Publish({ route, navigation }: ScreenProps<Preset>): ReactNode {
  const preset = route.params;
  const { type = 'image', circle, topic } = preset;
  const [composer] = useState(() => new Composer());
  useData(composer);
  useData(composer.writing);
  useData(composer.album, ['selectList']);
  useData(composer.clip, ['phase']);
  const [isOpen, setOpen] = useState(false);
  const here = useThisPage();

  const editor = useRef<EditorViewHandle>(null);
  /** A phone closes the keyboard by itself only for the app's own fields, not for the editor's page. */
  const closeKeyboard = (): void => {
    Keyboard.dismiss();
    editor.current?.order({ do: 'blur' });
  };
  const leave = (): void => {
    closeKeyboard();
    if (G.bizInfoCtrl.data.isRecording) return void ke.MSG.show(G.LANG.recording);
    if (!composer.isEmpty) return void modal.show('draftMenu', { composer, leave: () => navigation.goBack() });
    composer.discard();
    navigation.goBack();
  };
  useOnce(() => {
    void composer.open(preset).finally(() => setOpen(true));
    ke.send('ON_SOULCARD_CLOSE', { from: CARD });
    return () => composer.leave();
  });
  // A circle or a topic in which the user wants to write leads back to the open post.
  useEffect(() => {
    if (isOpen) composer.returnFrom({ circle, topic });
  }, [composer, isOpen, circle, topic]);
  useBackPress(leave);
  useHear({
    APP_STATE_CHANGED: ({ status }) => {
      if (status === 'background') composer.backUp();
    },
  });

  // After each change, which draws this page again. If the app ends unexpectedly, little is lost.
  useEffect(() => {
    const clock = ke.setTimeout(() => composer.backUpChange(), BACK_UP_MS);
    return () => ke.clearTimeout(clock);
  });

  const publish = async (): Promise<void> => {
    closeKeyboard();
    if (!(await composer.publish()) || !here.isOpen()) return;
    // If the user came from a topic, they return to the list with their new post.
    if (preset.resumeData?.topic) G.moduleMgr.navigate('Square');
    else here.leave();
  };
  return (
    <Page style={{ backgroundColor: '#FFF' }}>
      <PublishHeader
        title={G.LANG.publish_title}
        isReady={composer.isReady && !composer.data.isSending}
        onCancel={leave}
        onPublish={() => void publish()}
      />
      <KeyboardAvoidingView behavior="padding" style={{ flex: 1 }}>
        {isLongKind(type) ? (
          <Suspense fallback={<View style={{ flex: 1 }} />}>
            <RichPostEditor ref={editor} composer={composer} isAsk={type === 'ask'}>
              <TagBar isPost tagCtrl={composer} />
            </RichPostEditor>
          </Suspense>
        ) : (
          isOpen && <ShortPost composer={composer} preset={preset} />
        )}
      </KeyboardAvoidingView>
    </Page>
  );
}
