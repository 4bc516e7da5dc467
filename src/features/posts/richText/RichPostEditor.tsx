import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { resolvePicture, ScrollView, screen, Text, TextInput, useData, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du, getBottomSpace, Image } from '../../../ui';
import type { Composer } from '../publish/Composer';
import type { TextPicture } from '../publish/request';
import { escapeHtml, getImage } from '../text/html';
import { EditorView, type EditorViewHandle } from './EditorView';
import { type EditorEvent, editorPage, type Format } from './editorPage';
import { openLinkPanel } from './LinkPanel';

const LONGEST_TITLE = 70;
const LONGEST = 20_000;
const MOST_PICTURES = 18;
const LARGE = '5';
const NORMAL = '3';
const OFFICIAL = 1;
const EMPTY = '<div><br></div>';

const TOOLS: readonly (readonly [format: Format, icon: string, label: string])[] = [
  ['fontSize', 'text_title_wx', 'Large text'],
  ['bold', 'text_bold_wx', 'Bold'],
  ['underline', 'text_underscore_wx', 'Underline'],
  ['justifyLeft', 'text_left_wx', 'Align left'],
  ['justifyCenter', 'taxt_middle_wx', 'Centre'],
  ['justifyRight', 'text_right_wx', 'Align right'],
];
const COLORS = ['#3A3A3A', '#AAE842', '#60E5BE', '#12BFED', '#F5C246', '#E76B52', '#F06AAF', '#CE53FF'];
const LINES = ['text_line_1', 'text_line_2', 'text_line_3', 'text_line_4'];
type Panel = 'format' | 'line';

/** The address under which everybody finds one of the app's own pictures. */
function addressOfLine(name: string): string {
  const { source } = resolvePicture(name);
  return source && typeof source === 'object' && 'uri' in source ? (source.uri ?? '') : '';
}

/** Writes the title and the formatted text of a long post. */
export function RichPostEditor({ composer, isAsk }: { composer: Composer; isAsk?: boolean }): ReactNode {
  useData(composer, ['title', 'circle', 'isSending']);
  const { LANG } = G;
  const editor = useRef<EditorViewHandle>(null);
  const [panel, setPanel] = useState<Panel>();
  const [on, setOn] = useState<readonly Format[]>([]);
  const [color, setColor] = useState(COLORS[0]);
  const count = useRef(0);
  const page = useMemo(() => {
    const placeholder = isAsk ? LANG.ask_content_input_placeholder : LANG.post_content_input_placeholder;
    return editorPage({ placeholder, longest: LONGEST });
  }, [isAsk]);
  const [isReady, setReady] = useState(false);

  // A draft comes after the page, or before it.
  const first = useRef(true);
  useData(composer, ['html']);
  const { html = '' } = composer.data;
  useEffect(() => {
    if (!isReady || !first.current || !html || html === EMPTY) return;
    first.current = false;
    editor.current?.order({ do: 'set', html });
  }, [isReady, html]);

  const hear = (event: EditorEvent): void => {
    if (event.event === 'ready') setReady(true);
    if (event.event === 'state') setOn(event.on);
    if (event.event !== 'change') return;
    first.current = false;
    count.current = event.pictures;
    if (event.length >= LONGEST) ke.MSG.show(ke.STR.placeholder(LANG.max_input_limt_tips, { num: LONGEST }));
    const sources = getImage(event.html);
    const textPictures = (composer.data.textPictures ?? []).filter(({ uri }) => sources.includes(uri));
    composer.setData({ html: event.html, textPictures });
  };
  const format = (name: Format): void => {
    const value = name === 'fontSize' ? (on.includes(name) ? NORMAL : LARGE) : undefined;
    editor.current?.order({ do: 'format', name, value });
  };
  const addPictures = (): void => {
    const free = MOST_PICTURES - count.current;
    if (free <= 0) return void ke.MSG.show(ke.STR.placeholder(LANG.max_upload_picture_tips, { num: MOST_PICTURES }));
    G.ImagePickerUtil.openPicker({ imageCount: free, quality: 25 }, (error, files) => {
      if (!error && files?.length) void put(files);
    });
  };
  const put = async (files: readonly TextPicture[]): Promise<void> => {
    composer.setData({ textPictures: [...(composer.data.textPictures ?? []), ...files] });
    for (const { uri, width = 1, height = 1 } of files) {
      // The page can't read what only the app may.
      const file = uri.startsWith('blob:') ? await (await fetch(uri)).blob() : undefined;
      editor.current?.order({ do: 'picture', uri, height: `${(height / width) * screen.width}px`, file });
    }
  };
  const addLink = (): void =>
    openLinkPanel(({ address, name }) =>
      editor.current?.order({
        do: 'insert',
        html: `<a href="${escapeHtml(address)}">${escapeHtml(name || address)}</a>&nbsp;`,
      }),
    );
  const toggle = (name: Panel) => () => setPanel(panel === name ? undefined : name);
  const { circle } = composer.data;
  const mayLink = G.accCtrl.data.accountType === OFFICIAL || circle?.isMine === 1;
  // Links are for one's own circle: in another they become plain words.
  useEffect(() => {
    if (isReady && circle && !mayLink) editor.current?.order({ do: 'unlink' });
  }, [isReady, circle, mayLink]);
  return (
    <View style={{ flex: 1 }}>
      <TextInput
        autoFocus
        multiline
        maxLength={LONGEST_TITLE}
        editable={!composer.data.isSending}
        value={composer.data.title}
        placeholder={isAsk ? LANG.ask_title_input_placeholder : LANG.post_title_input_placeholder}
        placeholderTextColor="#B4B4C4"
        aria-label={isAsk ? LANG.ask_title_input_placeholder : LANG.post_title_input_placeholder}
        style={TITLE}
        onChangeText={(title) => void composer.setData({ title: title.replaceAll('\n', ' ') })}
      />
      <EditorView ref={editor} page={page} title={LANG.post} onEvent={hear} />
      <View role="toolbar" style={BAR}>
        <Tool name={LANG.add_image} icon="publish_image" onPress={addPictures} />
        {!isAsk && (
          <>
            <Tool name={LANG.font_color} icon="text_font_wx" isOn={panel === 'format'} onPress={toggle('format')} />
            <Tool name="—" icon="text_dividing_line_wx" isOn={panel === 'line'} onPress={toggle('line')} />
            {mayLink && <Tool name={LANG.add_link} icon="text_link" onPress={addLink} />}
          </>
        )}
      </View>
      {panel === 'format' && (
        <View style={PANEL}>
          <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
            {TOOLS.map(([name, icon, label]) => (
              <Tool key={name} name={label} icon={icon} isOn={on.includes(name)} onPress={() => format(name)} />
            ))}
          </View>
          <Text style={{ fontSize: du(24), color: '#9A9AAE' }}>{LANG.font_color}</Text>
          <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
            {COLORS.map((value) => (
              <CBtnShell
                key={value}
                role="radio"
                aria-label={value}
                aria-checked={value === color}
                style={[SWATCH, { borderColor: value === color ? value : 'transparent' }]}
                onPress={() => {
                  setColor(value);
                  editor.current?.order({ do: 'format', name: 'foreColor', value });
                }}
              >
                <View style={[DOT, { backgroundColor: value }]} />
              </CBtnShell>
            ))}
          </View>
        </View>
      )}
      {panel === 'line' && (
        <ScrollView style={{ maxHeight: du(420), backgroundColor: '#F5F7F9' }}>
          {LINES.map((name, at) => (
            <CBtnShell
              key={name}
              aria-label={`— ${at + 1}`}
              style={{ padding: du(28) }}
              onPress={() => {
                setPanel(undefined);
                const html = `<div><img class="split_line" src='${addressOfLine(name)}'></div><br>`;
                editor.current?.order({ do: 'insert', html });
              }}
            >
              <Image source={name} resizeMode="contain" style={{ width: '100%', height: du(50) }} />
            </CBtnShell>
          ))}
        </ScrollView>
      )}
    </View>
  );
}

interface ToolProps {
  name: string;
  icon: string;
  isOn?: boolean;
  onPress: () => void;
}
const Tool = ({ name, icon, isOn, onPress }: ToolProps): ReactNode => (
  <CBtnShell aria-label={name} aria-pressed={isOn} style={TOOL} onPress={onPress}>
    <Image
      source={icon}
      resizeMode="contain"
      tintColor={isOn ? '#7374FF' : '#6E6E86'}
      style={{ width: du(44), height: du(44) }}
    />
  </CBtnShell>
);

const TITLE = {
  minHeight: du(110),
  paddingHorizontal: du(32),
  paddingVertical: du(28),
  fontSize: du(36),
  fontWeight: 'bold',
  color: '#22222E',
  borderBottomWidth: 0.5,
  borderBottomColor: '#EEEEF3',
  outlineStyle: 'none',
} as object;
const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(24),
  height: du(96),
  paddingHorizontal: du(20),
  borderTopWidth: 0.5,
  borderTopColor: '#EBEBF2',
} as const;
const TOOL = { width: du(76), height: du(76), alignItems: 'center', justifyContent: 'center' } as const;
const PANEL = { gap: du(24), padding: du(28), paddingBottom: getBottomSpace() + du(28), backgroundColor: '#F5F7F9' };
const SWATCH = {
  width: du(62),
  height: du(62),
  borderRadius: du(31),
  borderWidth: 2,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const DOT = { width: du(42), height: du(42), borderRadius: du(21) };
