import { expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { getFileExtFromUri } from '../../model/rest/StringUtil';
import { ImagePickerUtil, permissionsFor } from './ImagePickerUtil';

it.each([
  ['8.1.0', 'pictures', ['CAMERA', 'WRITE_EXTERNAL_STORAGE']],
  ['13', 'videos', ['CAMERA', 'android.permission.READ_MEDIA_IMAGES']],
  ['13', 'camera', ['CAMERA']],
] as const)('asks Android %s for what %s need', (version, source, permissions) => {
  expect(permissionsFor(version, source)).toEqual(permissions);
});

it('uploads only new files, and reports a failed upload', async () => {
  const uploadFile = vi.fn().mockResolvedValueOnce({ key: 'a/b.jpg' }).mockResolvedValueOnce({ key: '' });
  ke.setHost({ request: async () => {}, files: { remove: async () => {} } } as never);
  fillG({ APIClient: { uploadFile }, StringUtil: { getFileExtFromUri }, UPLOAD: { ENUM_SCENE: {} } });
  const upload = (uri: string) => ImagePickerUtil.uploadImage({ uri, filename: 'IMG.HEIC' }, 7);
  expect(await upload('https://files/a.png')).toBe('https://files/a.png');
  expect(uploadFile).not.toHaveBeenCalled();
  expect(await upload('ph://123')).toBe('a/b.jpg');
  expect(uploadFile.mock.lastCall?.[0]).toMatchObject({ fileName: 'image.jpg' });
  await expect(upload('file:///a.png')).rejects.toEqual({ status: 4142 });
});

it('takes the file name after the last slash or backslash', () => {
  expect(['a/b\\c.png', 'a\\b/c.png', 'c.png'].map(ImagePickerUtil.getFileName)).toEqual(['c.png', 'c.png', 'c.png']);
});
