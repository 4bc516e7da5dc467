import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { type StyleInput, screen, Text } from '../../../framework/rx';
import { isOnOwnHost } from '../../../model/rest/ownHosts';
import { du, ENUM_IMG_SCENE, RnRenderHtml } from '../../../ui';
import { GREY_850 } from '../../../ui/colours';
import { showPhotos } from '../../../ui/media/showPhotos';
import { getText } from './html';
import { openLink } from './openLink';

interface HtmlViewProps {
  html?: string;
  /** Users may only show pictures of the community; others become links. */
  isByUser?: boolean;
  contentWidth?: number;
  baseStyle?: StyleInput;
  /** Called with the source of the pressed picture; by default the pictures open in full screen. */
  onImgPress?: (source: string) => void;
  onTextLongPress?: () => void;
}

const addressOf = (source: string): string | undefined =>
  G.getThumbnailPhotoDetail(G.ImagePathUtil.getRealImagePath(source.replace('about:///', '')));
const ownAddressOf = (source: string): string | undefined => (isOnOwnHost(source) ? addressOf(source) : undefined);

/** The formatted text of a long post. */
export function HtmlView({
  html = '',
  isByUser,
  contentWidth = screen.width - du(64),
  baseStyle,
  onImgPress,
  onTextLongPress,
}: HtmlViewProps): ReactNode {
  if (!html) return null;
  const look = (sources: readonly string[], index: number): void => {
    if (onImgPress) onImgPress(sources[index] ?? '');
    else showPhotos(sources, { index, scene: ENUM_IMG_SCENE.POST_LONG_DETAIL });
  };
  const style = [{ fontSize: du(31), lineHeight: du(50), color: GREY_850 }, baseStyle];
  return (
    <RnRenderHtml.RenderHTML
      source={{ html }}
      addressOf={isByUser ? ownAddressOf : addressOf}
      contentWidth={contentWidth}
      baseStyle={style}
      meanwhile={<Text style={style}>{getText(html)}</Text>}
      onLink={openLink}
      onPicture={look}
      onLongPress={onTextLongPress}
    />
  );
}
