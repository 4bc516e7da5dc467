import { LIMITS } from '../../../data/config/limits';
import { G, ke } from '../../../framework';
import type { AlbumCtrl, AlbumItem, ChosenItem } from '../../../ui/media/album';
import type { PickedFile } from '../../../ui/media/pickedFile';
import { ImagePickerUtil } from '../ImagePickerUtil';
import { isAnyOpen, LONGEST_VIDEO_S, toggle } from './choice';
import { isVideo } from './library';
import { PICKER_BUTTONS } from './loading';

type Select = (chosen: readonly ChosenItem[]) => void;

function itemOf(file: PickedFile, type: string, timestamp: number): AlbumItem {
  const { uri, width = 0, height = 0, size: fileSize = 0, duration: playableDuration } = file;
  const filename = ImagePickerUtil.getFileName(uri);
  return { type, timestamp, image: { uri, filename, fileSize, width, height, playableDuration, isPicked: true } };
}

/** Adds photos or a video after the buttons and selects them. */
function add(album: AlbumCtrl, files: readonly PickedFile[], select: Select, type = 'image'): void {
  const now = ke.DATE.now();
  const items = files.map((file) => itemOf(file, type, now));
  // The library may have answered meanwhile.
  const { selectList: chosen = [], dataAlbumList, lastIndex = 0, isPickerOnly } = album.data;
  const list = dataAlbumList?.length ? dataAlbumList : [{}];
  const first = isPickerOnly ? PICKER_BUTTONS.length : 1;
  album.setData({
    dataAlbumList: [...list.slice(0, first), ...items, ...list.slice(first)],
    lastIndex: lastIndex + items.length,
  });
  const moved = chosen.map((each) => ({ ...each, position: each.position + items.length }));
  select(items.reduce<readonly ChosenItem[]>((already, item, index) => toggle(item, first + index, already), moved));
}

/** Takes a photo. */
export function shoot(album: AlbumCtrl, select: Select): void {
  if (!isAnyOpen(album.data.selectList ?? [])) return;
  ImagePickerUtil.openCamera((error, files) => {
    if (!error && files?.length === 1) add(album, files, select);
  });
}

/** Chooses photos in the system's picker. */
export function pick(album: AlbumCtrl, select: Select): void {
  const { selectList: chosen = [] } = album.data;
  if (chosen.some(isVideo)) return void ke.MSG.show(G.LANG.post_toast_most_choice_video);
  if (!isAnyOpen(chosen)) return void ke.MSG.show(G.LANG.post_toast_most_choice_picture);
  ImagePickerUtil.openPicker({ imageCount: LIMITS.post.pictures - chosen.length }, (error, files) => {
    if (!error && files?.length) add(album, files, select);
  });
}
/** Chooses a video there. */
export function pickVideo(album: AlbumCtrl, select: Select): void {
  ImagePickerUtil.openVideoPicker(ONE_VIDEO, (error, files) => {
    if (!error && files?.length) add(album, files, select, 'video');
  });
}
const ONE_VIDEO = { videoCount: 1, videoMaximumDuration: LONGEST_VIDEO_S, MaxSecond: LONGEST_VIDEO_S };
