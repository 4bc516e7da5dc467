import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Image, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { exactPattern } from '../../../model/exactPattern';
import { du, ThumbnailImage } from '../../../ui';
import { fitPicture } from '../../../ui/media/fitPicture';
import { stickerAt, stickerPicture } from '../../../ui/media/stickerNames';
import { openUserCard } from '../members/openUserCard';
import type { Content } from '../messages/content';
import { readMention } from '../messages/mentions';
import { WHITE } from '../screen/look';
import { Bubble, Flow, type ItemProps, Who } from './parts';

/** Of a picture, in points. */
const LONGEST_SIDE = 85;
const USUAL = { width: 150, height: 150 };

/** A chat message; one user may be mentioned in it, whose card opens on a press. */
export function SpokenLine({ usrInfoCtrl: speaker, ...line }: ItemProps): ReactNode {
  const { roomDetailCtrl: room, roomOperCtrl, itemCtrl } = line;
  const { message } = itemCtrl.data.msgContent ?? {};
  const { text, user } = readMention(message?.text ?? '', room);
  const mention = user && {
    pattern: exactPattern(`@${G.StringUtil.FilterCharacter(user.nickname)}`),
    style: { color: isOwnId(user.accountId) ? '#C9FF57' : WHITE, fontWeight: '600' as const },
    onPress: () => openUserCard(user, room, roomOperCtrl),
  };
  return (
    <Bubble words={text} speaker={speaker} onHold={(held) => ke.send('PARTY_MSG_LONG_PRESS', held)}>
      <Flow>
        <Who {...line} usrInfoCtrl={speaker} placeHolder=": " />
        {!!text && <G.CommentRichText content={text} parse={mention ? [mention] : []} />}
      </Flow>
      {(message?.image || message?.attach) && <PictureOfLine {...line} />}
    </Bubble>
  );
}

export const PictureOfLine = ({ itemCtrl }: ItemProps): ReactNode => (
  <Picture message={itemCtrl.data.msgContent?.message} />
);
export function Picture({ message }: Pick<Content, 'message'>): ReactNode {
  const { image = '', attach } = message ?? {};
  const sticker = stickerAt(image);
  if (sticker !== undefined) {
    const side = { width: LONGEST_SIDE, height: LONGEST_SIDE };
    return <Image source={stickerPicture(sticker)} resizeMode="contain" style={{ ...side, marginTop: du(10) }} />;
  }
  const uri = attach?.uri ?? image;
  const size = attach?.uri && attach.width ? attach : (G.getSizeFromImgUrl(uri) ?? USUAL);
  const fitted = fitPicture(size.width ?? USUAL.width, size.height ?? USUAL.height, LONGEST_SIDE);
  return (
    <View style={{ marginTop: du(10), marginBottom: du(5) }}>
      <ThumbnailImage
        source={{ uri }}
        resizeMode="cover"
        style={{ ...fitted, borderRadius: 13, backgroundColor: WHITE }}
      />
    </View>
  );
}
