import { beforeEach, expect, it } from 'vitest';
import { registerTables } from '../../../data/tables';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { Host } from '../../../host/contract';
import type { AlbumItem, ChosenItem } from '../../../ui/media/album';
import { isOpen, placeOf, toggle } from './choice';

const MB = 1024 * 1024;
const told: string[] = [];

beforeEach(() => {
  told.length = 0;
  fillG({
    LANG: {
      image_size_more_than_5m: 'picture above ${size}',
      video_size_limit_tips: 'video above ${size}',
      post_toast_most_choice_picture: 'nine pictures',
      post_toast_most_choice_video: 'one video',
    },
    appInfo: { deviceName: 'Phone 12' },
    isIphoneX: () => true,
  });
  registerTables();
  ke.MSG.register(1, (msg) => ({ msg, show: () => void told.push(msg.msg), close() {} }));
  ke.setHost({ launch: { platform: 'ios' } } as Host);
});

let files = 0;
const item = (type: string, size = MB, playableDuration?: number): AlbumItem => ({
  type,
  timestamp: 1,
  image: { uri: '', filename: `${++files}`, fileSize: size, width: 1, height: 1, playableDuration },
});
const picture = (size?: number) => item('image/png', size);
const video = (size?: number, seconds = 5) => item('video', size, seconds);
const choose = (...items: AlbumItem[]) =>
  items.reduce<readonly ChosenItem[]>((chosen, each, index) => toggle(each, index, chosen), []);

it.each([
  ['a picture at the limit', [picture(20 * MB)], 1, []],
  ['a larger picture', [picture(20 * MB + 1)], 0, ['picture above 20M']],
  ['ten pictures', Array.from({ length: 10 }, () => picture()), 9, ['nine pictures']],
  ['a video below the limit', [video(1024 * MB - 1, 600)], 1, []],
  ['a video at the limit', [video(1024 * MB)], 0, ['video above 1G']],
  ['a longer video', [video(MB, 601)], 0, ['video above 10分钟']],
  ['a picture after a video', [video(), picture()], 1, ['one video']],
  // The overlay on the item explains why.
  ['a video after a picture', [picture(), video()], 1, []],
])('%s', (_, items, count, texts) => {
  expect(choose(...items)).toHaveLength(count);
  expect(told).toEqual(texts);
});

it('renumbers the selected pictures when one is removed', () => {
  const [first, second, third] = [picture(), picture(), picture()];
  const chosen = toggle(second, 1, choose(first, second, third));
  expect([first, second, third].map((each) => placeOf(each, chosen) + 1)).toEqual([1, 0, 2]);
  expect([isOpen(second, chosen), isOpen(video(), chosen)]).toEqual([true, false]);
});
