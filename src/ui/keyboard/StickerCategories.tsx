import type { ReactNode } from 'react';
import type { ke } from '../../framework';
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

/** By position: the categories themselves have no picture of this size. */
const PICTURES = ['category_small', 'category_orange_cat', 'category_dog', 'category_cat', 'hot_gif'];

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
        {categoryData.map(({ name }, index) => (
          <ButtonShell
            key={name}
            role="tab"
            aria-label={name}
            aria-selected={index === selectedIndex}
            style={['CEmojiCategoryControl-Item-Container', index === selectedIndex && 'CEmojiCategoryControl-Item-Bg']}
            onPress={() => ctrl.setData({ selectedIndex: index })}
          >
            <Image source={PICTURES[index]} resizeMode="contain" style={{ width: du(50), height: du(50) }} />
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
