export { Carousel as CSwiper, type CarouselProps as CSwiperProps } from './Carousel';
export { type Banner, openBanner as _onItemPress } from './openBanner';
