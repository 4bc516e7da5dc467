import { expect, it, vi } from 'vitest';
import { registerTables } from '../../../data/tables';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { AlbumCtrl, AlbumItem } from '../../../ui/media/album';
import { ImagePickerUtil } from '../ImagePickerUtil';
import { AlbumUtil } from './library';
import { arrivedOf, cursorOf, loadNext, loadRecentAlbum, openRecentAlbum } from './loading';
import { pick, pickVideo, shoot } from './shoot';

const item = (filename: string): AlbumItem => ({
  type: 'image',
  timestamp: 1,
  image: { uri: filename, filename, fileSize: 1, width: 1, height: 1 },
});

it('keeps a photo that was taken before the library answered, but no items of an earlier answer', () => {
  fillG({ bizInfoCtrl: new ke.Emitter() });
  vi.spyOn(AlbumUtil, 'getAlbums').mockImplementation(() => {});
  const ask = vi.spyOn(AlbumUtil, 'getPhotosByCursor').mockImplementation(() => {});
  const answer = (...names: string[]) => ask.mock.lastCall?.[2](names.map(item), '');
  const album: AlbumCtrl = new ke.Emitter();

  loadRecentAlbum(album);
  album.setData({ dataAlbumList: [{}, item('taken')] });
  answer('old');
  expect(album.data.dataAlbumList).toEqual([{}, item('taken'), item('old')]);

  loadRecentAlbum(album);
  answer('new', 'old');
  expect(album.data.dataAlbumList).toEqual([{}, item('new'), item('old')]);
});

it('goes on after what has arrived, also with a photo that was taken while the next page was loading', () => {
  const ask = vi.spyOn(AlbumUtil, 'getPhotosByCursor').mockImplementation(() => {});
  const album: AlbumCtrl = new ke.Emitter();
  album.setData({ dataAlbumList: [{}, item('a'), item('b')], end_cursor: 'b' });
  loadNext(album, 4);
  const arrived = arrivedOf(album.data.dataAlbumList ?? []);
  expect([arrived, cursorOf(arrived)]).toEqual([[{}, item('a'), item('b')], 'b']);

  const [camera = {}, ...others] = album.data.dataAlbumList ?? [];
  album.setData({ dataAlbumList: [camera, item('taken'), ...others] });
  ask.mock.lastCall?.[2]([item('c')]);
  expect(album.data.dataAlbumList).toEqual([{}, item('taken'), item('a'), item('b'), item('c')]);
});

it('keeps the pictures that the library has sent while the camera was open', () => {
  const openCamera = vi.spyOn(ImagePickerUtil, 'openCamera').mockImplementation(() => {});
  const album: AlbumCtrl = new ke.Emitter();
  shoot(album, () => {});
  album.setData({ dataAlbumList: [{}, item('old')] });
  openCamera.mock.lastCall?.[0](undefined, [{ uri: 'new.jpg' }] as never);
  expect(album.data.dataAlbumList).toMatchObject([{}, { image: { uri: 'new.jpg' } }, item('old')]);
});

it("offers the system's picker where the application can't list the library, and selects what was picked", async () => {
  registerTables();
  const launch = { platform: 'android' };
  ke.setHost({ launch, request: () => Promise.reject({ code: 'not_supported' }) } as never);
  const album: AlbumCtrl = new ke.Emitter();
  expect(await openRecentAlbum(album)).toBe(false);
  expect(album.data).toMatchObject({ isPickerOnly: true, dataAlbumList: [{}, {}, {}] });
  const picked = ['file:///a.jpg', 'file:///b.jpg'].map((uri) => ({ uri }));
  vi.spyOn(ImagePickerUtil, 'openPicker').mockImplementation((_options, done) => done(undefined, picked));
  const select = vi.fn();
  pick(album, select);
  expect(album.data.dataAlbumList).toMatchObject([{}, {}, {}, { image: picked[0] }, { image: picked[1] }]);
  expect(select.mock.lastCall?.[0]).toMatchObject([{ position: 3 }, { position: 4 }]);
  const film = { uri: 'file:///c.mp4', duration: 6 };
  vi.spyOn(ImagePickerUtil, 'openVideoPicker').mockImplementation((_options, done) => done(undefined, [film]));
  pickVideo(album, select);
  expect(select.mock.lastCall?.[0]).toMatchObject([{ type: 'video', image: { playableDuration: 6 } }]);
});
