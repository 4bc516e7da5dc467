import { type ReactNode, useState } from 'react';
import { LABELS } from '../../data/lang/labels';
import { G, ke } from '../../framework';
import { FastImage, FlatList, Image, type StyleInput, screen, Text, useData, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_300, VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { centred } from '../layout';
import { StickerCategories, type StickerCategory } from './StickerCategories';
import type { Sticker } from './stickers';

export interface StickerBoardProps {
  onPickSticker?: (sticker: Sticker) => void;
  /** Handlers of the keys beside the categories; a key without a handler is hidden. */
  onPickDelete?: () => void;
  onPickSend?: () => void;
  /** How many categories are shown, starting with the small stickers. */
  most?: number;
  /** Leaves space on the left, for other content there. */
  isLeftSpace?: boolean;
  style?: StyleInput;
}

interface BoardData {
  /** 0 shows the small stickers, other values the large ones of that category. */
  selectedIndex: number;
  categoryData: readonly StickerCategory[];
}

const PAGES = {
  small: { columns: 7, marginVertical: 0 },
  big: { columns: 5, marginVertical: 5 },
};
const PICTURE_SHARE = 0.68;
const EDGE = du(10);
/** In points. */
const WIDE_GAP = 12;

/** All stickers, by category. */
export function StickerBoard({ onPickSticker, onPickDelete, onPickSend, most, style, ...props }: StickerBoardProps) {
  const big = G.StickerManagerColumn?.getInstance();
  const [ctrl] = useState(() => {
    const made = new ke.Emitter<BoardData>();
    const categories = big?.getAllCategory().slice(0, most) ?? [];
    made.setData({ selectedIndex: 0, categoryData: categories.map(({ name, poster }) => ({ name, image: poster })) });
    return made;
  });
  useData(ctrl, ['selectedIndex']);
  const { selectedIndex = 0 } = ctrl.data;
  const isSmall = selectedIndex === 0;
  const stickers = isSmall
    ? G.StickerManagerSmall?.getInstance().getAllStickers()
    : big?.getAllStickersColumn()[selectedIndex - 1];
  const { columns, marginVertical } = isSmall ? PAGES.small : PAGES.big;
  const side = (screen.width - 2 * EDGE) / columns;
  const picture = { width: side * PICTURE_SHARE, height: side * PICTURE_SHARE };
  // Custom pictures have no caption and use the whole cell.
  const wide = { width: side - WIDE_GAP, height: side - WIDE_GAP };
  const hasCaption = !isSmall && G.appInfo.isCN;
  return (
    <View style={[{ backgroundColor: 'white', flexShrink: 1 }, style]}>
      <FlatList
        // Each category starts at its top, and a list can't change its number of columns.
        key={selectedIndex}
        data={stickers ?? []}
        numColumns={columns}
        keyExtractor={({ name }) => name}
        showsVerticalScrollIndicator={false}
        style={{ flex: 1 }}
        contentContainerStyle={{ paddingHorizontal: EDGE, paddingBottom: isSmall ? BELOW_KEYS : 0 }}
        renderItem={({ item }) => (
          <ButtonShell
            aria-label={captionOf(item) || item.name}
            activeOpacity={1}
            duration={isSmall ? KEY_MS : undefined}
            style={{ ...centred, width: side, height: side + (hasCaption && item.text ? du(30) : 0), marginVertical }}
            onPress={() => onPickSticker?.(item)}
          >
            <FastImage source={item.resource} resizeMode="contain" style={item.uri ? wide : picture} />
            {hasCaption && !!item.text && <Text style={CAPTION}>{captionOf(item)}</Text>}
          </ButtonShell>
        )}
      />
      <View>
        {isSmall && (
          <View style={KEYS}>
            {onPickDelete && (
              <Key label={LABELS.deleteLast} onPress={onPickDelete}>
                <Image source="emoji_delete" style={{ width: 24, height: 18 }} resizeMode="contain" />
              </Key>
            )}
            {onPickSend && (
              <Key label={G.LANG.send} onPress={onPickSend}>
                <Text style={{ color: VIOLET_TEXT, fontSize: 15, fontWeight: '600' }}>{G.LANG.send}</Text>
              </Key>
            )}
          </View>
        )}
        <StickerCategories ctrl={ctrl} isLeftSpace={props.isLeftSpace} />
      </View>
    </View>
  );
}
/** Stickers are named in Chinese; other languages find the captions among the texts. */
const captionOf = ({ name, text }: Sticker): string | undefined =>
  G.LangAdapter.isChina() ? text : (G.LANG as Readonly<Record<string, string>>)[`emoji_${name.replace(/\W/g, '')}`];
const CAPTION = { color: '#8D8D8D', fontSize: 11, marginTop: 4 };

interface KeyProps {
  label: string;
  onPress: () => void;
  children: ReactNode;
}
const Key = ({ label, onPress, children }: KeyProps): ReactNode => (
  <ButtonShell aria-label={label} duration={KEY_MS} style={KEY} onPress={onPress}>
    {children}
  </ButtonShell>
);
/** In points: over the last stickers, which can be scrolled out from under them. */
const KEYS = { position: 'absolute', zIndex: 1, top: -50, right: 15, flexDirection: 'row', gap: 10 } as const;
const BELOW_KEYS = 50;
const KEY = {
  ...centred,
  minWidth: 48,
  height: 36,
  paddingHorizontal: 8,
  borderRadius: 10,
  backgroundColor: '#FFF',
  // Older Androids draw no shadow.
  borderWidth: 0.5,
  borderColor: GREY_300,
  boxShadow: '0 1px 6px rgba(52,48,104,0.18)',
} as const;
/** Users press these keys repeatedly, so only a very short block is used. */
const KEY_MS = 50;
