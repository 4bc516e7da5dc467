/*
 * Describes the panels that slide over a page (date picker, action list, nearby places, picture
 * viewer, photo album) and the album's grid, as plain objects keyed by style name. Each sheet is a
 * function, so insets and the platform are asked when it runs, whereas the screen's size is taken
 * once on import. Sizes that depend on the screen subtract a fixed strip from its height, which
 * leaves the page visible above the panel. Several entries only add to another, such as those
 * ending in selected, and have to be applied after it.
 */
import { ke } from '../../framework';
import { BACKGROUND, BRIGHT_VIOLET, DIVIDER, GREY_550, GREY_800, VIOLET_TEXT } from '../colours';
import { du, sizeValue } from '../design';
import { getBottomSpace, getStatusBarHeight } from '../device/insets';
import { centred, full, row, spread, topCorners } from '../layout';
import { box, sheet } from './sheet';

/**
 * Copied when the module loads: a sheet that is built later still uses these numbers, even if
 * sizeValue has changed by then.
 */
const { fullWidth, fullHeight } = sizeValue;
/**
 * Shared by the header and the footer of the picture viewer, so that both darken the picture
 * equally.
 */
const VEIL = 'rgba(0,0,0,0.7)';

/**
 * The left and right parts of the head both have flex 1 and so get equal widths. That keeps the
 * title in the middle even if one button's word is much longer than the other's; without it the
 * title would shift.
 */
export const pickerSheet = sheet(() => ({
  CDraPickDate_content_head: { ...spread, height: du(115), paddingHorizontal: du(40) },
  CDraPickDate_content_head_left: { flex: 1 },
  CDraPickDate_content_head_left_text: { fontSize: du(32), color: GREY_550 },
  CDraPickDate_content_head_mid: { fontSize: du(32), color: GREY_800, fontWeight: '700' },
  CDraPickDate_content_head_right: { flex: 1, alignItems: 'flex-end' },
  CDraPickDate_content_head_right_text: { fontSize: du(32), color: '#5E77FF' },
  CDraPickDate_content_body: { flexDirection: 'row', ...full, overflow: 'hidden' },
  CDraReport_box: { height: '88%', backgroundColor: 'white', ...topCorners(du(36)) },
}));

/**
 * The bottom space is padding and not margin, so the white ground continues beneath the last item
 * down to the screen's edge. Clipping keeps the items inside the rounded corners and also cuts the
 * group separator, whose width of 1000 is fixed and may exceed the list's.
 */
export const actionSheet = sheet(() => ({
  CDraActionSheet_Modal: {
    ...topCorners(du(36)),
    overflow: 'hidden',
    backgroundColor: '#FFF',
    paddingBottom: getBottomSpace(),
  },
  CDraActionSheet_ActionItem: { height: du(114), justifyContent: 'center' },
  CDraActionSheet_ActionItem_Title: { textAlign: 'center', color: GREY_800, fontSize: du(32) },
  CDraActionSheet_ActionItem_Seperator: { height: du(1), backgroundColor: DIVIDER },
  CDraActionSheet_ActionGroup_Seperator: { width: 1000, height: du(16), backgroundColor: BACKGROUND },
}));

/**
 * The ring is laid out at 72 but drawn at 36, since a transform does not change the layout. It
 * shrinks towards its centre, so it appears 18 inside its box on each side. What is placed in it
 * shrinks too: the border of 3 looks like 1.5 and the number's font of 48 like 24. The selected
 * style has only the colour and the centring and needs the default one beneath it.
 */
export const albumGridSheet = sheet(() => ({
  'CPhotoAlbum-OpenAlbumPer-Desc': {
    color: GREY_550,
    fontSize: du(26),
    textAlign: 'center',
    width: du(450),
    marginTop: du(32),
    marginBottom: du(48),
  },
  'CPhotoAlbum-Empty-Root': { width: '100%', flex: 1, ...centred },
  'CPhotoAlbum-Loading-Text-Container': row,
  'CPhotoAlbum-Loading-Desc': { color: GREY_550, fontSize: du(28) },
  'CPhotoAlbum-ListItem-Circle-Container': {
    ...box(du(100)),
    position: 'absolute',
    top: 0,
    right: 0,
    borderBottomLeftRadius: du(50),
    alignItems: 'flex-end',
  },
  'CPhotoAlbum-ListItem-Circle-default': {
    ...box(du(72)),
    transform: [{ scale: 0.5 }],
    backgroundColor: 'rgba(0,0,0,0.4)',
    borderRadius: du(36),
    borderWidth: 3,
    borderColor: '#FFF',
    // The ring has to stand out from bright pictures too.
    boxShadow: '0 0 8px 1px rgba(0,0,0,0.5)',
  },
  'CPhotoAlbum-ListItem-Circle-selected': { backgroundColor: VIOLET_TEXT, ...centred },
  'CPhotoAlbum-ListItem-Circle-Text-num': {
    color: 'white',
    fontSize: du(48),
    marginBottom: ke.SYS.isIOS ? 0 : du(4),
  },
  'CPhotoAlbum-ListItem-Cover': { backgroundColor: 'rgba(255,255,255,0.4)', ...full, position: 'absolute' },
  'CPhotoAlbum-ListItem-Duration-Container': { position: 'absolute', bottom: 0, width: '100%', height: du(84) },
  'CPhotoAlbum-ListItem-Duration-Container_Bg': { width: '100%', height: du(84) },
  'CPhotoAlbum-ListItem-Duration-Text': {
    color: 'white',
    fontSize: du(22),
    fontWeight: 'bold',
    position: 'absolute',
    bottom: 8,
    right: 8,
  },
  'CPhotoAlbum-Top-Icon-Root': {
    height: du(48),
    width: '100%',
    ...centred,
    position: 'absolute',
    zIndex: 100,
    top: du(-30),
  },
  CPhotoAlbum_Root_Container: { marginTop: du(15) },
}));

/**
 * Rows come in two heights with a text container for each: the taller one spreads its lines over
 * the height, the single one centres its line. Pair them accordingly. The selected address has
 * just a colour and goes on top of the normal address style.
 */
export const nearbySheet = sheet(() => {
  // Common to both row heights. With the margins of 15 above and below, a row of 92 takes 122 and
  // one of 52 takes 82.
  const item = { ...row, marginVertical: du(15), marginLeft: du(36), marginRight: du(32) };
  return {
    'CDraLocationAround-Root': {
      ...box(fullWidth, fullHeight - du(100)),
      backgroundColor: 'white',
      ...topCorners(du(20)),
    },
    'CDraLocationAround-Top-Root': { width: '100%', flexDirection: 'row', justifyContent: 'space-between' },
    'CDraLocationAround-Top-Title-Root': { width: '80%', flexDirection: 'row', ...centred },
    'CDraLocationAround-Top-Title-Text': { color: GREY_800, fontSize: du(30), fontWeight: 'bold' },
    'CDraLocationAround-List-Item-Root': { ...item, height: du(92) },
    'CDraLocationAround-List-Item-Root-Single': { ...item, height: du(52) },
    'CDraLocationAround-List-Item-Icon-Location': { ...box(du(34)), marginRight: du(20) },
    'CDraLocationAround-List-Text-Container': { height: '100%', justifyContent: 'space-around' },
    'CDraLocationAround-List-Text-Container-single': { height: '100%', justifyContent: 'center' },
    'CDraLocationAround-List-Text-Name': { color: GREY_800, fontSize: du(28) },
    'CDraLocationAround-List-Text-Address': { color: GREY_550, fontSize: du(24), marginRight: du(40) },
    'CDraLocationAround-List-Text-Address-Selected': { color: BRIGHT_VIOLET },
    'CDraLocationAround-TextInput-Root': {
      ...row,
      height: du(80),
      marginHorizontal: du(36),
      backgroundColor: BACKGROUND,
      borderRadius: du(54),
      marginBottom: du(10),
      marginTop: du(20),
    },
    'CDraLocationAround-TextInput-Image-Search': { ...box(du(26)), marginLeft: du(32) },
    'CDraLocationAround-TextInput-Style': { height: '100%', ...centred, borderBottomWidth: 0 },
    'CDraLocationAround-TextInput-InputStyle': { paddingLeft: 0, fontSize: du(28) },
  };
});

/**
 * The root is as large as the screen; except on iOS the height of the status bar is added to
 * fullHeight, so that the viewer covers that strip as well.
 */
export const imageViewerSheet = sheet(() => {
  // Drawn at half its size, like the ring in the album's grid: 80 becomes 40, while the layout
  // still reserves 80. The radius of 40 is half of the unscaled box, which makes it a full circle.
  const circle = { ...box(du(80)), transform: [{ scale: 0.5 }], borderRadius: du(40) };
  // The border is scaled and looks like 3, but the margins are not. In the header, whose children
  // sit on its lower edge, the ring therefore ends 10 + 20 = 30 above that edge, level with the
  // close icon and its margin of 30. Changing the scale or one of the margins breaks this line.
  const corner = { borderWidth: du(6), borderColor: 'white', marginRight: du(20), marginBottom: du(10) };
  return {
    'CDraImageViewer-Root': box(fullWidth, fullHeight + (ke.SYS.isIOS ? 0 : getStatusBarHeight(true))),
    'CDraImageViewer-Header-Root': {
      width: '100%',
      position: 'absolute',
      top: 0,
      height: du(168),
      backgroundColor: VEIL,
      flexDirection: 'row',
      alignItems: 'flex-end',
    },
    'CDraImageViewer-Header-Icon-close': { ...box(du(40)), marginBottom: du(30), marginLeft: du(30) },
    'CDraImageViewer-Header-Circle': { ...circle, ...corner },
    'CDraImageViewer-Header-Circle-Selected': { ...circle, ...corner, backgroundColor: VIOLET_TEXT, ...centred },
    'CDraImageViewer-Header-Icon-Circle': box(du(40)),
    'CDraImageViewer-Footer-Root': { height: '100%', backgroundColor: VEIL },
    'CDraImageViewer-Footer-Btn-Finish-Container': {
      alignSelf: 'flex-end',
      marginRight: du(40),
      marginTop: du(50),
      backgroundColor: VIOLET_TEXT,
      borderRadius: du(30),
      minWidth: du(132),
      height: du(60),
      ...centred,
    },
    'CDraImageViewer-Footer-Text-Complete': { color: GREY_550, fontSize: du(28) },
    'CDraImageViewer-Footer-Text-Complete-selected': { color: 'white' },
  };
});

/**
 * The up arrow is the down arrow's style turned by 180 degrees, so both work with a single
 * picture. In the list of albums, a row takes the cover's 116 plus 2 × 16 of margin, 148 in all;
 * the cover and the row have to keep the same height.
 */
export const albumDrawerSheet = sheet(() => {
  // Decides two distances: the strip left free above the drawer, 160 on iOS and 100 elsewhere, and
  // the margin under the finishing word, 20 or 88, to which the device's bottom space is added in
  // both cases.
  const { isIOS } = ke.SYS;
  return {
    'CDraPhotoAlbum-Root': {
      ...box(fullWidth, fullHeight - du(isIOS ? 160 : 100)),
      backgroundColor: 'white',
      ...topCorners(du(20)),
    },
    'CDraPhotoAlbum-Line-Container': { ...box(du(80), du(50)), ...centred },
    'CDraPhotoAlbum-Line': { ...box(du(60), du(6)), backgroundColor: '#d9d9d9', borderRadius: du(14) },
    'CDraPhotoAlbum-Top-Root': { ...spread, width: '100%', height: du(50), marginBottom: du(20) },
    'CDraPhotoAlbum-Top-Image-Close': { ...box(du(34)), marginLeft: du(20) },
    'CDraPhotoAlbum-Top-Title-Root': { width: '80%', flexDirection: 'row', justifyContent: 'center' },
    'CDraPhotoAlbum-Top-Title-Btn-Root': row,
    'CDraPhotoAlbum-Top-Title-Text': { color: GREY_800, fontSize: du(30), fontWeight: 'bold' },
    'CDraPhotoAlbum-Top-Image-Down': { ...box(du(18)), marginLeft: du(14) },
    'CDraPhotoAlbum-Top-Image-Up': { ...box(du(18)), marginLeft: du(14), transform: [{ rotate: '180deg' }] },
    'CDraPhotoAlbum-Bottom-Text-Complete': {
      color: '#E3E3E3',
      fontSize: du(32),
      alignSelf: 'flex-end',
      marginRight: du(56),
      marginTop: du(48),
      marginBottom: du(isIOS ? 20 : 88) + getBottomSpace(),
    },
    'CDraPhotoAlbum-Bottom-Text-Complete-selected': { color: VIOLET_TEXT },
    'CDraPhotoAlbum-CoverListItem-Root': { height: du(116), marginVertical: du(16), marginHorizontal: du(32) },
    'CDraPhotoAlbum-CoverListItem-Container': row,
    'CDraPhotoAlbum-CoverListItem-Image-Cover': {
      ...box(du(116)),
      borderRadius: du(16),
      marginRight: du(24),
      backgroundColor: BACKGROUND,
    },
    'CDraPhotoAlbum-CoverListItem-Text-Title': {
      color: GREY_800,
      fontSize: du(32),
      fontWeight: 'bold',
      marginRight: du(12),
    },
    'CDraPhotoAlbum-CoverListItem-Text-Count': { color: GREY_550, fontSize: du(24) },
  };
});
