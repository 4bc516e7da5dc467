import type { ReactNode } from 'react';
import { ScrollView, View } from '../../../framework/rx';
import { CacheImage, du, getBottomSpace, getSizeFromImgUrlByPattern, SlotHeader } from '../../../ui';

/** A page with one tall picture, whose size is part of its address. */
export function LongPicture({ title, uri }: { title?: string; uri?: string }): ReactNode {
  const { width, height } = getSizeFromImgUrlByPattern(uri ?? '');
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      <SlotHeader center={title} />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: getBottomSpace() }}>
        {!!uri && <CacheImage source={{ uri }} style={{ width: du(width), height: du(height), alignSelf: 'center' }} />}
      </ScrollView>
    </View>
  );
}
