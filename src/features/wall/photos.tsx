import type { ReactNode } from 'react';
import { G } from '../../framework';
import type { StyleInput } from '../../framework/rx';
import { ButtonShell, CacheImage, du, ENUM_IMG_SCENE } from '../../ui';
import { BACKGROUND } from '../../ui/colours';
import { showPhotos } from '../../ui/media/showPhotos';
import { reportPress } from './events';

const preview = (photo: string): void => showPhotos([photo], { scene: ENUM_IMG_SCENE.POST_LIST });

interface PhotoProps {
  source: string;
  accountId?: number | string;
  cardType?: number | string;
  isSuper?: boolean;
  style?: StyleInput;
}
/** The photo of a card; a press opens it in full size. */
export function CardPhoto({ source, accountId, cardType, isSuper, style }: PhotoProps): ReactNode {
  const open = (): void => {
    reportPress(isSuper, { click_type: '照片', account_id: accountId, card_dimensions: cardType });
    preview(source);
  };
  return (
    <ButtonShell aria-label={G.LANG.image} onPress={open}>
      <CacheImage source={{ uri: source }} resizeMode="cover" style={[BOX, style]} />
    </ButtonShell>
  );
}

/** Opens the picture of the user's own card in full size. */
export const OpensWhole = ({ imageUrl, children }: { imageUrl: string; children: ReactNode }): ReactNode => (
  <ButtonShell aria-label={G.LANG.image} onPress={() => preview(imageUrl)}>
    {children}
  </ButtonShell>
);

const BOX = {
  width: du(160),
  height: du(160),
  borderRadius: du(16),
  overflow: 'hidden',
  backgroundColor: BACKGROUND,
} as const;
