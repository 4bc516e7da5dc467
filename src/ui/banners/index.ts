export { Carousel, type CarouselProps } from './Carousel';
export { type Banner, openBanner } from './openBanner';
