import { ke } from '../../../framework';
import type { AlbumCtrl, AlbumItem, ChosenItem } from '../../../ui/media/album';
import { ImagePickerUtil } from '../ImagePickerUtil';
import { isOpen } from './choice';

/** Takes a photo, which is added after the camera button and selected. */
export function shoot(album: AlbumCtrl, select: (chosen: readonly ChosenItem[]) => void): void {
  const now = ke.DATE.now();
  const shot = (uri: string, filename: string): AlbumItem => ({
    type: 'image',
    timestamp: now,
    image: { uri, filename, fileSize: 0, width: 0, height: 0 },
  });
  if (!isOpen(shot('', ''), album.data.selectList ?? [])) return;
  ImagePickerUtil.openCamera((error, files) => {
    const [file] = files ?? [];
    if (error || !file || files?.length !== 1) return;
    const plain = shot(file.uri, ImagePickerUtil.getFileName(file.uri));
    const { width = 0, height = 0, size: fileSize = 0 } = file;
    const item = { ...plain, image: { ...plain.image, width, height, fileSize } };
    // The library may have answered while the camera was open.
    const { selectList: chosen = [], dataAlbumList: [camera = {}, ...others] = [], lastIndex = 0 } = album.data;
    album.setData({ dataAlbumList: [camera, item, ...others], lastIndex: lastIndex + 1 });
    const moved = chosen.map((each) => ({ ...each, position: each.position + 1 }));
    select([...moved, { ...item, position: 1 }]);
  });
}
