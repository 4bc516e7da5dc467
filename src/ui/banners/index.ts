export { CSwiper, type CSwiperProps } from './Carousel';
export { _onItemPress, type Banner } from './openBanner';
