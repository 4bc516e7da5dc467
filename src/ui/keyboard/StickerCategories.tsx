import type { ReactNode } from 'react';
import { G, type ke } from '../../framework';
import { Image, useData, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { getBottomSpace } from '../device/insets';

export interface StickerCategory {
  name: string;
  image?: string;
}
interface CategoryData {
  categoryData: readonly StickerCategory[];
  selectedIndex: number;
}

/** By position: the categories themselves have no picture of this size, and no readable name. */
const LOOKS = [
  { picture: 'category_small', title: 'stickers_small' },
  { picture: 'category_orange_cat', title: 'stickers_orange_cat' },
  { picture: 'category_dog', title: 'stickers_dog' },
  { picture: 'category_cat', title: 'stickers_cat' },
  { picture: 'hot_gif', title: 'stickers_reactions' },
] as const;

interface Props {
  ctrl: ke.Emitter<CategoryData>;
  isLeftSpace?: boolean;
}
/** The row below the stickers that selects a category. */
export function StickerCategories({ ctrl, isLeftSpace }: Props): ReactNode {
  useData(ctrl, ['categoryData', 'selectedIndex']);
  const { categoryData = [], selectedIndex } = ctrl.data;
  return (
    <View style={[BAR, { marginBottom: getBottomSpace() }, isLeftSpace && { paddingLeft: LEFT_SPACE }]}>
      <View role="tablist" style={{ flexDirection: 'row', flex: 1 }}>
        {LOOKS.slice(0, categoryData.length).map(({ picture, title }, index) => (
          <ButtonShell
            key={picture}
            role="tab"
            aria-label={G.LANG[title]}
            aria-selected={index === selectedIndex}
            style={['CEmojiCategoryControl-Item-Container', index === selectedIndex && 'CEmojiCategoryControl-Item-Bg']}
            onPress={() => ctrl.setData({ selectedIndex: index })}
          >
            <Image source={picture} resizeMode="contain" style={{ width: du(50), height: du(50) }} />
          </ButtonShell>
        ))}
      </View>
    </View>
  );
}
/** In points. */
const LEFT_SPACE = 15;
const BAR = {
  flexDirection: 'row',
  height: 40,
  borderTopWidth: 1,
  borderTopColor: '#eeeef3',
  paddingHorizontal: du(20),
} as const;
