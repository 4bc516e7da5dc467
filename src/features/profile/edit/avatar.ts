import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { appUser } from '../../../model/shared/appStores';
import type { PickedFile } from '../../../ui/media/pickedFile';
import { withPrepared } from '../../../ui/media/preparedPicture';
import { PUBLISHED, publishUploaded } from '../ownPicture';

const IS_CHECKED_LATER = 1;
/** The type of an upload whose file is already on the server; only the other sizes are created. */
const KNOWN_FILE = 1;

/** Where pictures aren't reviewed later, the account server checks them first. */
async function store(picture: PickedFile): Promise<string> {
  const { Header_Image } = G.UPLOAD.ENUM_SCENE;
  if (G.bizInfoCtrl.data.shumeiOpen === IS_CHECKED_LATER) {
    return G.ImagePickerUtil.uploadImage(picture, Header_Image);
  }
  const { filePath } = await withPrepared(picture, (uri) => G.APIClient.uploadUserImage({ uri }, false));
  if (!filePath) throw new Error('The picture was not taken');
  await G.ImagePickerUtil.uploadImage(picture, Header_Image, { type: KNOWN_FILE, filePath });
  return filePath;
}

export function changeAvatar(): void {
  if (G.accCtrl.data.newHeadImage) return void ke.MSG.show(CFG_ID.c_msgCode.AUDIT_MEDIA);
  const take = (error: unknown, [picture]: readonly PickedFile[] = []): void => {
    if (ke.isError(error) || !picture) return;
    publishUploaded(store(picture), (headImage) => appUser.updateUser({ headImage }));
  };
  G.ImagePickerUtil.openCropPickerWithoutGif(G.sizeValue.fullWidth, take, PUBLISHED);
}
