/*
 * Joins a native title field to a web page that holds the formatted text, and keeps the content of
 * both in the composer. Once the page reports "ready", it receives the stored draft; from then on
 * its "change" events supply the html, and the composer's copy isn't sent back unless the page
 * starts again. Toolbar actions travel the other way, as orders through the editor's handle. Added
 * pictures are first recorded in the composer and then inserted one after the other.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { MODERATOR } from '../../../../data/config/accounts';
import { LIMITS } from '../../../../data/config/limits';
import { G, ke } from '../../../../framework';
import { screen, Text, TextInput, useData, View } from '../../../../framework/rx';
import { dataAddressOf } from '../../../../host/dataAddress';
import { fileContent } from '../../../../model/rest/localFile';
import { du } from '../../../../ui';
import { GREY_900 } from '../../../../ui/colours';
import { sendOnEnter } from '../../../../ui/inputPanel/enterKey';
import { fill } from '../../../../ui/layout';
import { withPrepared } from '../../../../ui/media/preparedPicture';
import { Tool, Toolbar } from '../../writing/Tool';
import type { Composer } from '../Composer';
import type { TextPicture } from '../request';
import { storePicture } from '../storedPictures';
import { EditorView, type EditorViewHandle } from './EditorView';
import { type EditorEvent, editorPage, type Format, type PictureFile } from './editorPage';
import { askForLink, LineTools, TextTools } from './tools';

const { title: LONGEST_TITLE, longest: LONGEST, pictures: MOST_PICTURES } = LIMITS.longPost;
/** Above the keyboard of such a phone is no room for both the text and a panel. */
const IS_LOW = screen.height < 700;
/**
 * The html of a single empty line. Such a draft counts as empty and isn't sent to the page.
 */
const EMPTY = '<div><br></div>';

type Panel = 'format' | 'line';

/** The page can't read local files, so it receives the pictures' data: as they are sent, since it can't show all formats. */
async function fileOf(picture: TextPicture): Promise<PictureFile> {
  const { uri } = picture;
  // A picture on the web needs no data, since the page can load it by its address.
  if (/^https?:/.test(uri)) return { uri };
  const read = async (path: string) => dataAddressOf(await fileContent(path));
  try {
    return { uri, data: await withPrepared(picture, read, { isInText: true }) };
  } catch {
    // A failed read still gives the uri, so one unreadable picture doesn't reject the Promise.all
    // that a whole draft waits for.
    return { uri };
  }
}

interface RichPostEditorProps {
  ref?: Ref<EditorViewHandle>;
  composer: Composer;
  isAsk?: boolean;
  /** Shown between the text and its toolbar. */
  children: ReactNode;
}
/** The editor for the title and formatted text of a long post. */
export function RichPostEditor({ ref, composer, isAsk, children }: RichPostEditorProps): ReactNode {
  useData(composer, ['title', 'circle', 'isSending']);
  const { LANG } = G;
  const editor = useRef<EditorViewHandle>(null);
  useImperativeHandle(ref, () => ({ order: (order) => editor.current?.order(order) }));
  const [panel, setPanel] = useState<Panel>();
  const [on, setOn] = useState<readonly Format[]>([]);
  // The number of images that the page reported last. It is a ref because only addPictures reads
  // it and nothing shown depends on it.
  const count = useRef(0);
  // Another page string makes the frame load again and lose its content, so nothing that changes
  // while typing may go into it.
  const page = useMemo(() => {
    const placeholder = isAsk ? LANG.ask_content_input_placeholder : LANG.post_content_input_placeholder;
    return editorPage({ placeholder, longest: LONGEST });
  }, [isAsk]);
  /** How often the editor's page has started. */
  const [starts, setStarts] = useState(0);

  // Links are allowed only in the user's own circle; otherwise they become plain text.
  const mayLink = G.accCtrl.data.accountType === MODERATOR || composer.data.circle?.isMine === 1;
  // Holds the previous permission, so that links are removed only when it changes from allowed to
  // forbidden. The loading of a draft reads it too, to get the value at the time the files are
  // ready.
  const couldLink = useRef(mayLink);
  useEffect(() => {
    if (couldLink.current && !mayLink) editor.current?.order({ do: 'unlink' });
    couldLink.current = mayLink;
  }, [mayLink]);

  // The draft may be loaded before or after the editor's page.
  const first = useRef(true);
  useData(composer, ['html']);
  const { html = '' } = composer.data;
  useEffect(() => {
    // The effect also runs after each change that the page itself reports. Without the check of
    // "first", every key press would send the text back and put the cursor at its end.
    if (!starts || !first.current || !html || html === EMPTY) return;
    first.current = false;
    void Promise.all((composer.data.textPictures ?? []).map(fileOf)).then((files) => {
      editor.current?.order({ do: 'set', html, files });
      // Has to follow "set", which may bring links in with the draft.
      if (!couldLink.current) editor.current?.order({ do: 'unlink' });
    });
  }, [composer, starts, html]);

  const hear = (event: EditorEvent): void => {
    if (event.event === 'ready') {
      // A page that has just started is empty, so the draft is due once more.
      first.current = true;
      setStarts(starts + 1);
    }
    if (event.event === 'state') setOn(event.on);
    // The page measures before it takes text back. A length above the maximum can therefore arrive
    // with html that is already cut, and it still has to raise the message.
    const isTooLong = event.event === 'tooLong' || (event.event === 'change' && event.length > LONGEST);
    if (isTooLong) ke.MSG.show(ke.STR.placeholder(LANG.max_input_limt_tips, { num: LONGEST }));
    if (event.event !== 'change') return;
    // The html stored below comes from the page, so it must not be taken for a draft that is still
    // to be loaded.
    first.current = false;
    count.current = event.pictures;
    composer.setData({ html: event.html });
  };
  const addPictures = (): void => {
    const free = MOST_PICTURES - count.current;
    if (free <= 0) return void ke.MSG.show(ke.STR.placeholder(LANG.max_upload_picture_tips, { num: MOST_PICTURES }));
    G.ImagePickerUtil.openPicker({ imageCount: free, quality: 25 }, (error, files) => {
      if (!error && files?.length) composer.waitFor(put(files.map(storePicture)));
    });
  };
  const put = async (files: readonly TextPicture[]): Promise<void> => {
    composer.setData({ textPictures: [...(composer.data.textPictures ?? []), ...files] });
    for (const picture of files) {
      const { width = 1, height = 1 } = picture;
      // A picture of 1000 by 500 on a screen that is 400 wide gets "200px". If its size is
      // unknown, it counts as a square.
      const shown = `${(height / width) * screen.width}px`;
      const file = await fileOf(picture);
      // Asked for before the order is sent, so that a quick answer can't be missed. Waiting for it
      // before the next picture keeps them in the order in which they were picked.
      const inserted = composer.whenWritten(picture.uri);
      editor.current?.order({ do: 'picture', height: shown, ...file });
      await inserted;
    }
  };
  const startText = (): void => editor.current?.order({ do: 'focus' });
  // Pressing the button of the open panel closes it, and another button switches panels. On a low
  // screen the keyboard has to go first; the "blur" order also stops the page from calling it up
  // again by itself.
  const toggle = (name: Panel) => () => {
    if (IS_LOW) {
      Keyboard.dismiss();
      editor.current?.order({ do: 'blur' });
    }
    setPanel(panel === name ? undefined : name);
  };
  useEffect(() => {
    // The counterpart of toggle: on a low screen, a keyboard that appears closes the panel. Higher
    // screens keep both.
    const shown = Keyboard.addListener('keyboardDidShow', () => IS_LOW && setPanel(undefined));
    return () => shown.remove();
  }, []);
  return (
    <View style={{ flex: 1 }}>
      <View>
        {/* Gives the field the height of its text. */}
        <Text aria-hidden style={[TITLE, { opacity: 0 }]}>
          {composer.data.title}
        </Text>
        <TextInput
          autoFocus
          multiline
          maxLength={LONGEST_TITLE}
          editable={!composer.data.isSending}
          value={composer.data.title}
          placeholder={isAsk ? LANG.ask_title_input_placeholder : LANG.post_title_input_placeholder}
          aria-label={isAsk ? LANG.ask_title_input_placeholder : LANG.post_title_input_placeholder}
          style={[TITLE, fill]}
          onChangeText={(title) => void composer.setData({ title: title.replaceAll('\n', ' ') })}
          submitBehavior="submit"
          onSubmitEditing={startText}
          onKeyPress={sendOnEnter(startText)}
        />
      </View>
      <EditorView ref={editor} page={page} title={LANG.post} onEvent={hear} />
      {!panel && children}
      <Toolbar hasPanel={!!panel}>
        <Tool name={LANG.add_image} icon="publish_image" onPress={addPictures} />
        {!isAsk && (
          <>
            <Tool name={LANG.font_color} icon="text_font_wx" isOn={panel === 'format'} onPress={toggle('format')} />
            <Tool name="—" icon="text_dividing_line_wx" isOn={panel === 'line'} onPress={toggle('line')} />
            {mayLink && (
              <Tool name={LANG.add_link} icon="text_link" onPress={() => askForLink({ richTextRef: editor })} />
            )}
          </>
        )}
      </Toolbar>
      {/* Stays while it is hidden, so that it still knows the chosen colour. */}
      <TextTools richTextRef={editor} on={on} isShow={panel === 'format'} />
      {panel === 'line' && <LineTools richTextRef={editor} close={() => setPanel(undefined)} />}
    </View>
  );
}

/**
 * Shared by the hidden text and the field that lies over it. If they differed in font or padding,
 * their lines would break differently and the measured height would be wrong.
 */
const TITLE = {
  minHeight: du(110),
  paddingHorizontal: du(32),
  paddingVertical: du(28),
  fontSize: du(36),
  fontWeight: 'bold',
  color: GREY_900,
  borderBottomWidth: 0.5,
  borderBottomColor: '#EEEEF3',
} as const;
