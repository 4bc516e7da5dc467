import { ke } from '../../../framework';
import { storePickedFile } from '../../../ui/media/storePickedFile';
import { withSources } from '../text/html';
import type { TextPicture, Written } from './request';

const FOLDER = 'documents/post_pictures';
let count = 0;

/** Stores a picture of the text, so that it is available after a restart. */
export function keepPicture(picture: TextPicture): TextPicture {
  const { path, isKept } = storePickedFile(picture.uri, `${FOLDER}/${Date.now()}_${count++}`);
  isKept.catch(ke.quietly);
  return { ...picture, path };
}

/** After a restart, browsers have new addresses for the same pictures. */
export async function withPictures<Post extends Partial<Written>>(post: Post): Promise<Post> {
  const { textPictures = [], content = '' } = post;
  const addresses = new Map<string, string>();
  for (const { uri, path } of textPictures) {
    if (!path || path === uri) continue;
    const address = await ke
      .host()
      .files.url(path)
      .catch(() => undefined);
    // The upload needs the file's extension in the address.
    if (address) addresses.set(uri, `${address}#file${path.slice(path.lastIndexOf('.'))}`);
  }
  if (!addresses.size) return post;
  const addressOf = (uri: string): string => addresses.get(uri) ?? uri;
  return {
    ...post,
    textPictures: textPictures.map((picture) => ({ ...picture, uri: addressOf(picture.uri) })),
    content: withSources(content, addressOf),
  };
}

/** Deletes the pictures after the post was published or discarded. */
export function forgetPictures({ textPictures }: Written): void {
  for (const { uri, path } of textPictures) {
    if (!path || path === uri) continue;
    ke.host()
      .files.remove(path)
      .catch(() => {});
  }
}
