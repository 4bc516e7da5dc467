import type { MessageKind } from '../../../data/config/messageKinds';
import { ke } from '../../../framework';
import { storePickedFile } from '../../../ui/media/storePickedFile';

/** The content of a video message. */
export interface Video {
  uri: string;
  coverImage: string;
  /** In seconds. */
  duration?: number;
}

const FOLDER = 'documents/unsent';
const plain = (id: string): string => id.replace(/\W+/g, '_');
const placeOf = (id: string): string => `${FOLDER}/${plain(ke.IM.getRoomId(id) ?? '')}/${plain(id)}`;

/** Whether the file is a copy that the app has made for a message; it may have been deleted. */
export const isCopy = (address: string): boolean => address.startsWith(`${FOLDER}/`);
/** Whether the file is on this phone and not yet on the server. */
export const isHere = (address: string): boolean => /^(blob|file|content|ph):/.test(address) || isCopy(address);

/** The file of a message, if it has one. */
export function fileIn(kind: MessageKind | undefined, value: unknown): string {
  if (kind === 'VIDEO') return (JSON.parse(String(value)) as Video).uri;
  return kind === 'IMAGE' ? String(value) : '';
}

/** Pictures and videos that have not been uploaded yet: they are stored like their messages and survive restarts. */
export const unsentFiles = {
  /** Stores the file, and returns the content that the message has after a restart. */
  keep(id: string, kind: MessageKind, value: string): { value: string; areKept: Promise<unknown> } {
    if (kind !== 'VIDEO') {
      const { path, isKept } = storePickedFile(value, `${placeOf(id)}/picture`);
      return { value: path, areKept: isKept };
    }
    const video = JSON.parse(value) as Video;
    const film = storePickedFile(video.uri, `${placeOf(id)}/film`);
    const cover = video.coverImage ? storePickedFile(video.coverImage, `${placeOf(id)}/cover`) : undefined;
    return {
      value: JSON.stringify({ ...video, uri: film.path, coverImage: cover?.path ?? '' }),
      areKept: Promise.all([film.isKept, cover?.isKept]),
    };
  },
  isGone: async (address: string): Promise<boolean> => isCopy(address) && !(await ke.host().files.exists(address)),
  forget: (id: string): Promise<void> =>
    ke
      .host()
      .files.remove(placeOf(id))
      .catch(() => {}),
  /** Deletes the files of a whole conversation. */
  forgetIn: (roomId: string): Promise<void> =>
    ke
      .host()
      .files.remove(`${FOLDER}/${plain(roomId)}`)
      .catch(() => {}),
};
