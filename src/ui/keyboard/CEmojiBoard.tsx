import { type ReactNode, useState } from 'react';
import { G, ke } from '../../framework';
import { FastImage, FlatList, Image, screen, Text, useData, View } from '../../framework/rx';
import { CBtnShell } from '../buttons';
import { transformSize as du } from '../design';
import { LABELS } from '../labels';
import { CEmojiCategoryControl, type StickerCategory } from './CEmojiCategoryControl';
import type { Sticker } from './stickers';

interface CEmojiBoardProps {
  onPickSticker?: (sticker: Sticker) => void;
  onPickDelete?: () => void;
  onPickSend?: () => void;
}

interface BoardData {
  /** 0 shows the small stickers, any other the big ones of that category. */
  selectedIndex: number;
  categoryData: readonly StickerCategory[];
}

const PAGES = {
  small: { columns: 7, marginVertical: 2 },
  big: { columns: 5, marginVertical: 5 },
};
const PICTURE_SHARE = 0.6;

/** All stickers, by category. */
export function CEmojiBoard({ onPickSticker, onPickDelete, onPickSend }: CEmojiBoardProps): ReactNode {
  const big = G.StickerManagerColumn?.getInstance();
  const [ctrl] = useState(() => {
    const made = new ke.Emitter<BoardData>();
    const categoryData = big?.getAllCategory().map(({ name, poster }) => ({ name, image: poster })) ?? [];
    made.setData({ selectedIndex: 0, categoryData });
    return made;
  });
  useData(ctrl, ['selectedIndex']);
  const { selectedIndex = 0 } = ctrl.data;
  const isSmall = selectedIndex === 0;
  const stickers = isSmall
    ? G.StickerManagerSmall?.getInstance?.().getAllStickers()
    : big?.getAllStickersColumn()[selectedIndex - 1];
  const { columns, marginVertical } = isSmall ? PAGES.small : PAGES.big;
  const side = screen.width / columns;
  const picture = { width: side * PICTURE_SHARE, height: side * PICTURE_SHARE };
  const hasKey = isSmall && !!(onPickDelete || onPickSend);
  return (
    <View style={{ backgroundColor: 'white', flexShrink: 1 }}>
      <FlatList
        // A list can't change the number of its columns.
        key={columns}
        data={stickers ?? []}
        numColumns={columns}
        keyExtractor={({ name }) => name}
        showsVerticalScrollIndicator={false}
        // The categories below stay in reach where the panel is lower.
        style={{ height: ke.SYS.isIOS ? 360 : 285, flexShrink: 1 }}
        ListFooterComponent={hasKey ? <View style={{ height: 50 }} /> : null}
        renderItem={({ item }) => (
          <CBtnShell
            aria-label={item.text || item.name}
            activeOpacity={1}
            style={{ width: side, height: side, marginVertical, alignItems: 'center', justifyContent: 'center' }}
            onPress={() => onPickSticker?.(item)}
          >
            <FastImage source={item.resource} resizeMode="contain" style={picture} />
            {!isSmall && G.appInfo.isCN && <Text style={CAPTION}>{item.text}</Text>}
          </CBtnShell>
        )}
      />
      {hasKey && <Key {...{ onPickDelete, onPickSend }} />}
      <CEmojiCategoryControl ctrl={ctrl} />
    </View>
  );
}
const CAPTION = { color: '#8D8D8D', fontSize: 11, marginTop: 8, height: du(70) } as const;

/** Floats over the small stickers: deletes, or sends where nothing can be deleted. */
const Key = ({ onPickDelete, onPickSend }: CEmojiBoardProps): ReactNode => (
  <CBtnShell
    aria-label={onPickDelete ? LABELS.deleteLast : G.LANG.send}
    style={['CEmojiBoard-Btn-Delete-Container', { alignItems: 'center', justifyContent: 'center' }]}
    onPress={onPickDelete ?? onPickSend}
  >
    {onPickDelete ? (
      <Image source="emoji_delete" style={{ width: 21, height: 16 }} resizeMode="contain" />
    ) : (
      <Text style={{ color: '#A0ADFC', fontSize: 15 }}>{G.LANG.send}</Text>
    )}
  </CBtnShell>
);
