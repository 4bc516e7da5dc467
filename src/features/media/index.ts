export { ImagePickerUtil } from './ImagePickerUtil';
export { CDraPickCity } from './pickers/CDraPickCity';
export { CDraPickDate } from './pickers/CDraPickDate';
export { CDraPickDay } from './pickers/CDraPickDay';
export { CDraPickCityList } from './pickers/cities';
export { PickerView } from './pickers/PickerView';
