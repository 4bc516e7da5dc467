export { ImagePickerUtil } from './ImagePickerUtil';
