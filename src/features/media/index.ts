import type { ScreenTable } from '../../ui/screen';

export { citiesOfProvince as CDraPickCityList } from '../../data/locale/cities';
export { formatSeconds } from '../../data/locale/times';
export { AlbumPicturePanel as CDraImageViewer } from './album/AlbumPicturePanel';
export { FullScreenVideo as CDraVideoView } from './album/FullScreenVideo';
export { AlbumUtil } from './album/library';
export { loadRecent as loadRecentAlbum } from './album/loading';
export { PhotoAlbumDrawer as CDraPhotoAlbum } from './album/PhotoAlbumDrawer';
export { openLibrary, PhotoGrid as CPhotoAlbum_inner, RecentPhotos as CPhotoAlbum } from './album/PhotoGrid';
export { ImagePickerUtil } from './ImagePickerUtil';
export { BirthdayPicker as CDraPickDate } from './pickers/BirthdayPicker';
export { CityPicker as CDraPickCity } from './pickers/CityPicker';
export { DayPicker as CDraPickDay } from './pickers/DayPicker';
export { PickerView } from './pickers/PickerView';
export { NearbyPlaces as CDraLocationAround } from './places/NearbyPlaces';
export { Gallery as ImageViewer } from './preview/Gallery';
export { PreviewPanel as CDraPreviewPhotoAndVideo } from './preview/PreviewPanel';
export { PreviewedVoice as CDraPreviewVoice } from './preview/VoicePage';
export { ReportPage as CReport } from './report/ReportPage';
export { ReportPanel as CDraReport } from './report/ReportPanel';
export { ImageZoom as CImageZoom } from './zoom/ImageZoom';
export { ImageZoomProps } from './zoom/ImageZoomProps';

export const screens = {
  Report: {
    load: async () => ({ default: (await import('./report/ReportPage')).ReportPage }),
    useShell: true,
    sample: () => ({ params: { uuId: 1, reportSource: 'user_center', nickname: 'Mia' } }),
  },
} satisfies ScreenTable;
