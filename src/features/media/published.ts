import type { ENUM_SCENE, UploadTask } from '../../model/rest/uploads';
import type { PickedFile } from '../../ui/media/pickedFile';
import { ImagePickerUtil } from './ImagePickerUtil';

/** Names by which code outside this repository reads this folder from `G`. */
export { citiesOfProvince as CDraPickCityList } from '../../data/locale/cities';
export { formatSeconds } from '../../data/locale/times';
export { AlbumPicturePanel as CDraImageViewer } from './album/AlbumPicturePanel';
export { FullScreenVideo as CDraVideoView } from './album/FullScreenVideo';
export { PhotoAlbumDrawer as CDraPhotoAlbum } from './album/PhotoAlbumDrawer';
export { PhotoGrid as CPhotoAlbum_inner, RecentPhotos as CPhotoAlbum } from './album/PhotoGrid';
export { BirthdayPicker as CDraPickDate } from './pickers/BirthdayPicker';
export { CityPicker as CDraPickCity } from './pickers/CityPicker';
export { DayPicker as CDraPickDay } from './pickers/DayPicker';
export { PickerView } from './pickers/PickerView';
export { NearbyPlaces as CDraLocationAround } from './places/NearbyPlaces';
export { Gallery as CImageViewer, Gallery as ImageViewer } from './preview/Gallery';
export { PreviewPanel as CDraPreviewPhotoAndVideo } from './preview/PreviewPanel';
export { PreviewedVoice as CDraPreviewVoice } from './preview/VoicePage';
export { ReportPage as CReport } from './report/ReportPage';
export { ReportPanel as CDraReport } from './report/ReportPanel';
export { ImageZoom as CImageZoom } from './zoom/ImageZoom';
export { ImageZoomProps } from './zoom/ImageZoomProps';

Object.assign(ImagePickerUtil, {
  _uploadImage: (
    file: PickedFile,
    scene: ENUM_SCENE,
    loading?: boolean,
    type?: number,
    filePath?: string,
    onTask?: (task: UploadTask) => void,
  ) => ImagePickerUtil.uploadImage(file, scene, { loading, type, filePath, onTask }),
});
