export { Carousel as CSwiper, type CarouselProps as CSwiperProps } from './Carousel';
export { _onItemPress, type Banner } from './openBanner';
