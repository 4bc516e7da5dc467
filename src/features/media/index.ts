import type { ScreenTable } from '../../ui/screen';
import { PreviewPanel } from './preview/PreviewPanel';

export { AlbumPicturePanel } from './album/AlbumPicturePanel';
export { FullScreenVideo } from './album/FullScreenVideo';
export { AlbumUtil } from './album/library';
export { openRecentAlbum } from './album/loading';
export { PhotoAlbumDrawer } from './album/PhotoAlbumDrawer';
export { openLibrary, PhotoGrid } from './album/PhotoGrid';
export { ImagePickerUtil } from './ImagePickerUtil';
export { BirthdayPicker } from './pickers/BirthdayPicker';
export { CityPicker } from './pickers/CityPicker';
export { Gallery } from './preview/Gallery';
export * from './published';
export { ReportPanel } from './report/ReportPanel';
export { PreviewPanel };

export const modals = { photos: { open: PreviewPanel.show } };

export const screens = {
  Report: {
    load: async () => ({ default: (await import('./report/ReportPage')).ReportPage }),
    // On an iPhone, a swipe back would throw a half-written report away without asking.
    routeOptions: { gestureEnabled: false },
    useShell: true,
    sample: () => ({ params: { uuId: 1, reportSource: 'user_center', nickname: 'Mia' } }),
  },
} satisfies ScreenTable;
