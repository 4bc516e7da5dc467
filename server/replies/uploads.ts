/*
 * Lets apps store files in two ways: they ask for a permit and send the file afterwards, or they
 * put it into the form of the request itself. Both ways rely on `world.uploads`, which issues the
 * signatures and keeps the files. Forms with pictures pass a check of the file's type first, while
 * sounds go to the store directly.
 */
import { CFG_ID } from '../../src/data/messages';
import { FILE_PAGES, TRANSCODER } from '../../src/data/requests/community';
import type { Sender } from '../community/uploads';
import { fileTypeOf } from '../fileTypes';
import { type Call, Refusal, type Router } from '../router';

const { FORMAT_NOT_SUPPORTED } = CFG_ID.c_msgCode;

interface Announced {
  fileName?: string;
  wide?: number;
  high?: number;
}

/** Some requests contain no form at all. */
const fileIn = (body: FormData, name: string) => (body instanceof FormData ? body.get(name) : null);

/**
 * `host` repeats the name under which the app has reached this server, so the file is sent to the
 * same place. The signature is part of that address and also a field of the form.
 */
const permit = ({ world, body, headers }: Call<Announced>) => {
  const { key, signature } = world.uploads.permit(body.fileName ?? '', body.wide, body.high);
  const host = `http://${headers.host}/files/store?signature=${signature}`;
  const form = { host, accessid: 'local', policy: '', signature, key, success_action_status: 200 };
  return { ...form, awsS3FilePreUrl: host, fileDownUrl: key };
};
/**
 * `me` may be absent, because some of these requests are open to users without a login; then only
 * the address tells who sends.
 */
const senderOf = ({ address, me }: Call<FormData>): Sender => ({ address, accountId: me?.id });
/**
 * An empty result of the store becomes an error code for the app, so callers can rely on getting a
 * path.
 */
async function take(call: Call<FormData>, file: unknown, folder?: 'chatImage'): Promise<string> {
  const stored = await call.world.uploads.take(file, senderOf(call), folder);
  if (!stored) throw new Refusal(FORMAT_NOT_SUPPORTED);
  return stored;
}
/** A film or a sound could be shown nowhere as a face. */
function takePicture(call: Call<FormData>, field: string, folder?: 'chatImage'): Promise<string> {
  const file = fileIn(call.body, field);
  // A form field can also be plain text, which has no `name`, so the check for a file comes first.
  // The type follows from the file's name, not from its content.
  const isPicture = file instanceof File && fileTypeOf(file.name).startsWith('image/');
  return take(call, isPicture ? file : undefined, folder);
}
const image = async (call: Call<FormData>) => ({ filePath: await takePicture(call, 'file') });

/** Uploads: announced first and then sent to the file server, or sent to the server that converts them. */
export function uploads(router: Router): void {
  router.on(FILE_PAGES.aliyunFilePreUrl, permit);
  // Each announced file is treated as a request of its own with the same headers, which gives one
  // permit per file in the order of the list. A missing list gives an empty answer.
  router.on(FILE_PAGES.aliyunFilesUrl, (call) =>
    (call.body.awsS3FileDtoList ?? []).map((body) => permit({ ...call, body })),
  );
  router.on(FILE_PAGES.awsFilePreUrl, permit);

  const { picture, pictureOverseas, sound, soundOverseas } = TRANSCODER;
  // Files are uploaded without a login.
  for (const request of [picture, pictureOverseas]) {
    router.open(request, (call) => takePicture(call, 'files'));
  }
  for (const request of [sound, soundOverseas]) {
    router.open(request, (call) => take(call, fileIn(call.body, 'files')));
  }
  // The form names a film that was sent before. An address that ends in `/files/film/a.mp4` is cut
  // to `film/a.mp4`, and a bare `film/a.mp4` stays unchanged.
  router.on(TRANSCODER.video, async ({ world, body }) => {
    // Some apps send the full address.
    const videoUrl = String(fileIn(body, 'videoUrl')).replace(/^https?:\/\/[^/]+\/(files\/)?/, '');
    return { taskId: `task-${world.now()}`, videoUrl, coverPhotoUrl: await world.uploads.coverOf(videoUrl) };
  });

  // Only this answer puts a slash before the path; the other pictures are returned without one.
  router.on(FILE_PAGES.aliyunUploadChatFileUrl, async (call) => ({
    fileUrl: `/${await takePicture(call, 'file', 'chatImage')}`,
  }));
  router.on(FILE_PAGES.uploadPostImage, image);
  router.open('account', '/user/image/upload', image);
}
