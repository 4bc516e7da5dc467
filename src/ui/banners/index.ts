export { CSwiper, type CSwiperProps } from './CSwiper';
export { _onItemPress, type Banner } from './openBanner';
