import { expect, it, vi } from 'vitest';
import { fillG } from '../../../framework/testing';
import { ImagePickerUtil } from '../ImagePickerUtil';
import { ReportForm } from './ReportForm';

it('sends a report only with all its pictures', async () => {
  const report = vi.fn().mockResolvedValue({});
  fillG({ APIClient: { report }, LANG: {}, UPLOAD: { ENUM_SCENE: {} } });
  const upload = vi.spyOn(ImagePickerUtil, 'uploadImage').mockRejectedValueOnce(new Error('offline'));
  upload.mockResolvedValue('stored.png');

  const form = new ReportForm({ uuId: 7 });
  form.state.setData({ reason: 3 });
  form.write('Asks everybody for money');
  form.pictures.add([{ uri: 'chosen.png' }]);
  expect([await form.send(), report.mock.calls.length]).toEqual([false, 0]);

  const [picture] = form.pictures.list;
  if (picture) form.pictures.retry(picture);
  expect(await form.send()).toBe(true);
  expect(report).toHaveBeenCalledWith({
    uuId: 7,
    reportType: 3,
    desc: 'Asks everybody for money',
    pics: ['stored.png'],
  });
});
