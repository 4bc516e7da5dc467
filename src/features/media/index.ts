import { G } from '../../framework';

export { formatSeconds } from '../../data/locale/times';
export { loadRecent as loadRecentAlbum } from './album/AlbumState';
export { CDraVideoView } from './album/FullScreenVideo';
export { AlbumUtil } from './album/library';
export { CDraPhotoAlbum } from './album/PhotoAlbumDrawer';
export { CPhotoAlbum, CPhotoAlbum_inner } from './album/PhotoGrid';
export { ImagePickerUtil } from './ImagePickerUtil';
export { CDraPickDate } from './pickers/BirthdayPicker';
export { CDraPickCity } from './pickers/CityPicker';
export { CDraPickCityList } from './pickers/cities';
export { CDraPickDay } from './pickers/DayPicker';
export { PickerView } from './pickers/PickerView';
export { CDraLocationAround } from './places/NearbyPlaces';
export { ImageViewer } from './preview/ImageViewer';
export { CDraPreviewPhotoAndVideo } from './preview/PreviewPanel';
export { CDraPreviewVoice } from './preview/VoicePage';
export { CReport } from './report/ReportPage';
export { CDraReport } from './report/ReportPanel';
export { CDraImageViewer } from './viewer/ImageViewerPanel';
export { CImageZoom } from './zoom/ImageZoom';
export { ImageZoomProps } from './zoom/ImageZoomProps';

export function install(): void {
  G.moduleMgr.register('Report', {
    load: async () => ({ default: (await import('./report/ReportPage')).CReport }),
    useShell: true,
    sample: () => ({ params: { uuId: 1, reportSource: 'user_center', nickname: 'Mia' } }),
  });
}
