import { G } from '../../framework';

export { formatSeconds } from '../../data/locale/times';
export { loadRecent as loadRecentAlbum } from './album/AlbumState';
export { CDraPhotoAlbum } from './album/CDraPhotoAlbum';
export { CDraVideoView } from './album/CDraVideoView';
export { CPhotoAlbum, CPhotoAlbum_inner } from './album/CPhotoAlbum_inner';
export { AlbumUtil } from './album/library';
export { ImagePickerUtil } from './ImagePickerUtil';
export { CDraPickCity } from './pickers/CDraPickCity';
export { CDraPickDate } from './pickers/CDraPickDate';
export { CDraPickDay } from './pickers/CDraPickDay';
export { CDraPickCityList } from './pickers/cities';
export { PickerView } from './pickers/PickerView';
export { CDraLocationAround } from './places/CDraLocationAround';
export { CDraPreviewPhotoAndVideo } from './preview/CDraPreviewPhotoAndVideo';
export { ImageViewer } from './preview/ImageViewer';
export { CDraPreviewVoice } from './preview/VoicePage';
export { CDraReport } from './report/CDraReport';
export { CReport } from './report/CReport';
export { CDraImageViewer } from './viewer/CDraImageViewer';
export { CImageZoom } from './zoom/CImageZoom';
export { ImageZoomProps } from './zoom/ImageZoomProps';

export function install(): void {
  G.moduleMgr.register('Report', {
    load: async () => ({ default: (await import('./report/CReport')).CReport }),
    useShell: true,
    sample: () => ({ params: { uuId: 1, reportSource: 'user_center', nickname: 'Mia' } }),
  });
}
