export { Composer, type ComposerProps, DEFAULT_ANI_DURA, FROM_PAGE, maxInputHeight, minInputHeight } from './Composer';
export { replaceUserNameWithId } from './mention';
