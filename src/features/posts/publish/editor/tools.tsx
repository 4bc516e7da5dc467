/*
 * Offers the panels that change the formatted text: styles and colours, dividing lines, and links.
 * None of them holds the text; each press becomes an order through the editor's ref, and the
 * optional calls drop it if no editor is mounted. Which styles are lit comes back from the page by
 * way of the "on" property, while the chosen colour is kept here.
 */
import { type ReactNode, type RefObject, useState } from 'react';
import { LABELS } from '../../../../data/lang/labels';
import { G } from '../../../../framework';
import { resolvePicture, ScrollView, Text, View } from '../../../../framework/rx';
import { ButtonShell, du, getBottomSpace, Image, useIsTyping } from '../../../../ui';
import { BACKGROUND, GREY_550 } from '../../../../ui/colours';
import { escapeHtml } from '../../text/html';
import { Tool } from '../../writing/Tool';
import type { EditorViewHandle } from './EditorView';
import type { Format } from './editorPage';
import { LinkPanel, openLinkPanel } from './LinkPanel';

/**
 * Sizes on execCommand's scale from 1 to 7. The page knows the same two values and has a style
 * rule for size 5, so a change has to be made in both places.
 */
const LARGE = '5';
const NORMAL = '3';
const TOOLS: readonly (readonly [format: Format, icon: string, label: keyof typeof LABELS])[] = [
  ['fontSize', 'text_title_wx', 'largeText'],
  ['bold', 'text_bold_wx', 'bold'],
  ['underline', 'text_underscore_wx', 'underline'],
  ['justifyLeft', 'text_left_wx', 'alignLeft'],
  ['justifyCenter', 'taxt_middle_wx', 'centre'],
  ['justifyRight', 'text_right_wx', 'alignRight'],
];
const COLORS = ['#3A3A3A', '#AAE842', '#60E5BE', '#12BFED', '#F5C246', '#E76B52', '#F06AAF', '#CE53FF'];
const LINES = ['text_line_1', 'text_line_2', 'text_line_3', 'text_line_4'];

interface PanelProps {
  /** The editor with the text. */
  richTextRef: RefObject<EditorViewHandle | null>;
  close: () => void;
}

/** Sets size, weight, alignment and colour. */
export function TextTools({
  richTextRef,
  on = [],
  isShow = true,
}: Pick<PanelProps, 'richTextRef'> & { on?: readonly Format[]; isShow?: boolean }): ReactNode {
  // The page's "state" events don't include the colour, so the choice can't be read from "on".
  const [color, setColor] = useState(COLORS[0]);
  const isTyping = useIsTyping();
  const format = (name: Format): void => {
    // Bold and underline are switched by execCommand itself, but a size needs a value: if
    // "fontSize" is on, a press sends '3', otherwise '5'.
    const value = name === 'fontSize' ? (on.includes(name) ? NORMAL : LARGE) : undefined;
    richTextRef.current?.order({ do: 'format', name, value });
  };
  // Comes after the hooks, so the component stays mounted and keeps its colour while it shows
  // nothing.
  if (!isShow) return null;
  return (
    <View style={[PANEL, !isTyping && AT_EDGE]}>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        {TOOLS.map(([name, icon, label]) => (
          <Tool key={name} name={LABELS[label]} icon={icon} isOn={on.includes(name)} onPress={() => format(name)} />
        ))}
      </View>
      <Text style={{ fontSize: du(24), color: GREY_550 }}>{G.LANG.font_color}</Text>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        {COLORS.map((value) => (
          <ButtonShell
            key={value}
            role="radio"
            aria-label={value}
            aria-checked={value === color}
            style={[SWATCH, { borderColor: value === color ? value : 'transparent' }]}
            onPress={() => {
              setColor(value);
              richTextRef.current?.order({ do: 'format', name: 'foreColor', value });
            }}
          >
            <View style={[DOT, { backgroundColor: value }]} />
          </ButtonShell>
        ))}
      </View>
    </View>
  );
}

/** The public address of one of the app's own pictures. */
function addressOfLine(name: string): string {
  const { source } = resolvePicture(name);
  // Only an object with a uri has an address. A number or a list of sources gives an empty string.
  return source && typeof source === 'object' && 'uri' in source ? (source.uri ?? '') : '';
}

/** Decorative lines that divide a text. */
export function LineTools({ richTextRef, close }: PanelProps): ReactNode {
  // The keyboard covers the system's buttons.
  const paddingBottom = useIsTyping() ? 0 : getBottomSpace();
  return (
    <ScrollView
      style={{ maxHeight: du(420) + paddingBottom, backgroundColor: BACKGROUND }}
      contentContainerStyle={{ paddingBottom }}
    >
      {LINES.map((name, at) => (
        <ButtonShell
          key={name}
          aria-label={`— ${at + 1}`}
          style={{ padding: du(28) }}
          onPress={() => {
            close();
            // Has no data-uri attribute, so the page reports the image's src just as it is here.
            // The class takes away the rounded corners that other pictures get.
            const html = `<div><img class="split_line" src='${addressOfLine(name)}'></div><br>`;
            richTextRef.current?.order({ do: 'insert', html });
          }}
        >
          <Image source={name} resizeMode="contain" style={{ width: '100%', height: du(50) }} />
        </ButtonShell>
      ))}
    </ScrollView>
  );
}

/**
 * Keeps the ref instead of the editor, which is looked up only when the link is confirmed. Address
 * and name are typed by the user and go into html, so both are escaped: a quote in the address
 * would otherwise end the attribute.
 */
const insertLink =
  ({ richTextRef }: Pick<PanelProps, 'richTextRef'>) =>
  ({ address, name }: { address: string; name: string }): void =>
    richTextRef.current?.order({
      do: 'insert',
      html: `<a href="${escapeHtml(address)}">${escapeHtml(name || address)}</a>&nbsp;`,
    });
/**
 * The properties themselves serve as the drawer, since they contain a close method.
 */
export const LinkTools = (props: PanelProps): ReactNode => <LinkPanel drawer={props} onLink={insertLink(props)} />;
export const askForLink = (props: Pick<PanelProps, 'richTextRef'>): void => openLinkPanel(insertLink(props));

const PANEL = { gap: du(24), padding: du(28), backgroundColor: BACKGROUND };
/**
 * Follows PANEL in the style list and so replaces its padding at the bottom, but only while no
 * keyboard covers that edge.
 */
const AT_EDGE = { paddingBottom: getBottomSpace() + du(28) };
/**
 * The border keeps its width when it is transparent, so choosing another colour doesn't move or
 * resize anything.
 */
const SWATCH = {
  width: du(62),
  height: du(62),
  borderRadius: du(31),
  borderWidth: 2,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const DOT = { width: du(42), height: du(42), borderRadius: du(21) };
