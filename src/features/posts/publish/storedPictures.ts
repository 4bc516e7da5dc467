import { G, ke } from '../../../framework';
import { storePickedFile } from '../../../ui/media/storePickedFile';
import { withSources } from '../text/html';
import type { TextPicture, Written } from './request';

export const PICTURES = 'documents/post_pictures';
let count = 0;

/** Stores a picture that was chosen or taken for a post, so that it is available after a restart. */
export function storePicture<Picture extends TextPicture>(picture: Picture): Picture {
  const { path, isKept } = storePickedFile(picture.uri, `${PICTURES}/${ke.DATE.now()}_${count++}`);
  isKept.catch(ke.quietly);
  return { ...picture, path };
}

/** Stores the photos that only the app has; all others stay in the phone's library. */
export const storePhotos = (post: Written): Written => ({
  ...post,
  media: post.media.map((item) => {
    const { isPicked, path } = item.image;
    return path || !isPicked ? item : { ...item, image: storePicture(item.image) };
  }),
});

/** The pictures of which the app has a copy. */
const storedIn = ({ textPictures = [], media = [] }: Partial<Written>) =>
  [...textPictures, ...media.map(({ image }) => image)].flatMap(({ uri, path }) =>
    path && path !== uri ? { uri, path } : [],
  );

/** After a restart, the same pictures have new addresses. */
export async function withPictures<Post extends Partial<Written>>(post: Post): Promise<Post> {
  const { textPictures = [], media = [], content = '' } = post;
  const addresses = new Map<string, string>();
  for (const { uri, path } of storedIn(post)) {
    const address = await ke
      .host()
      .files.url(path)
      .catch(() => undefined);
    const extension = path.slice(path.lastIndexOf('.'));
    // The upload needs the file's extension in the address, which browsers leave out.
    if (address) addresses.set(uri, address.endsWith(extension) ? address : `${address}#file${extension}`);
  }
  const addressOf = (uri: string): string => addresses.get(uri) ?? uri;
  const renewed = <Picture extends TextPicture>(picture: Picture) => ({ ...picture, uri: addressOf(picture.uri) });
  return {
    ...post,
    textPictures: textPictures.map(renewed),
    media: await Promise.all(
      media.map((item) => (item.image.newUri ? G.AlbumUtil.withCopy(item) : { ...item, image: renewed(item.image) })),
    ),
    // Only long posts are HTML.
    content: textPictures.length ? withSources(content, addressOf) : content,
  };
}

/** Deletes the copies after the post was published or discarded. */
export function forgetPictures(post: Written): void {
  for (const { path } of storedIn(post)) {
    ke.host()
      .files.remove(path)
      .catch(() => {});
  }
}
