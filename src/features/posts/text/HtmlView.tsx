import { type ReactNode, useMemo } from 'react';
import { G } from '../../../framework';
import { type StyleInput, screen, Text } from '../../../framework/rx';
import { du, ENUM_IMG_SCENE, RnRenderHtml } from '../../../ui';
import { GREY_850 } from '../../../ui/colours';
import { showPhotos } from '../../../ui/media/showPhotos';
import { getImage, getText, withSources } from './html';
import { openLink } from './openLink';

interface HtmlViewProps {
  html?: string;
  contentWidth?: number;
  baseStyle?: StyleInput;
  /** Called with the source of the pressed picture; by default the pictures open in full screen. */
  onImgPress?: (source: string) => void;
  onTextLongPress?: () => void;
}

const addressOf = (source: string): string =>
  G.getThumbnailPhotoDetail(G.ImagePathUtil.getRealImagePath(source.replace('about:///', ''))) ?? '';

/** The formatted text of a long post. */
export function HtmlView({
  html = '',
  contentWidth = screen.width - du(64),
  baseStyle,
  onImgPress,
  onTextLongPress,
}: HtmlViewProps): ReactNode {
  const drawn = useMemo(() => withSources(html, addressOf), [html]);
  if (!html) return null;
  const look = (pressed: string): void => {
    const sources = getImage(html);
    const source = sources.find((each) => addressOf(each) === pressed);
    if (source === undefined) return;
    if (onImgPress) return onImgPress(source);
    const photos = sources.filter((each) => !each.includes('resource/ui'));
    showPhotos(photos, { index: photos.indexOf(source), scene: ENUM_IMG_SCENE.POST_LONG_DETAIL });
  };
  const style = [{ fontSize: du(31), lineHeight: du(50), color: GREY_850 }, baseStyle];
  return (
    <RnRenderHtml.RenderHTML
      source={{ html: drawn }}
      contentWidth={contentWidth}
      baseStyle={style}
      meanwhile={<Text style={style}>{getText(html)}</Text>}
      onLink={openLink}
      onPicture={(pictures, index) => look(pictures[index] ?? '')}
      onLongPress={onTextLongPress}
    />
  );
}
