/*
 * Holds the colour sets that places and figures are painted with. A place reads the wall or sky,
 * the ground and the glow from them, and people are lit from the side on which `from` lies.
 * Variants spread another light and replace single fields, so a change to the base reaches them
 * too.
 */
import type { Light } from './paint';

/** Times of the day, indoors and outdoors. */
export const EVENING: Light = {
  sky: ['#54295c', '#b34f5c', '#ffab6b'],
  ground: ['#e8a262', '#a2573a'],
  glow: '#ffdc9a',
  accent: '#ff9fa0',
  from: [-24, -30],
};
export const MORNING: Light = {
  sky: ['#fdf1df', '#fbe2c8', '#f6cfae'],
  ground: ['#dcae7f', '#b27d51'],
  glow: '#ffffff',
  accent: '#ffd98f',
  from: [-30, -50],
};
export const LAMP: Light = {
  sky: ['#2b285c', '#4b3f8c', '#7a5da8'],
  ground: ['#7b5277', '#452d55'],
  glow: '#ffdc9a',
  accent: '#ff9fc4',
  from: [-24, -30],
};
export const SHOW: Light = {
  sky: ['#1a0d42', '#55208a', '#b03a9c'],
  ground: ['#5a2a86', '#1c0d3d'],
  glow: '#ff9df0',
  accent: '#8fd6ff',
  from: [0, -50],
};
export const BLUE_SHOW: Light = { ...SHOW, sky: ['#0e1a4a', '#2a4aa8', '#d05ab8'] };

/**
 * Has no accent, so each place falls back to its own: the rug of a room turns white, the lit
 * windows of a city #ffd98a.
 */
export const DAY: Light = {
  sky: ['#4aa3ee', '#8fd0fa', '#dff4ff'],
  ground: ['#6fb98f', '#3f8f6b'],
  glow: '#fffbe0',
  from: [24, -30],
};
export const GOLD: Light = {
  sky: ['#5b4b9a', '#f2788f', '#ffd08a'],
  ground: ['#a05a8c', '#4b2f63'],
  glow: '#fff0b8',
  accent: '#ffcf7d',
  from: [6, -6],
};
export const NIGHT: Light = {
  sky: ['#0d1238', '#25307a', '#5d5bb5'],
  ground: ['#2b3270', '#121638'],
  glow: '#fff3cf',
  accent: '#ffd68a',
  from: [22, -30],
};
export const VIOLET_NIGHT: Light = { ...NIGHT, sky: ['#141a4f', '#4a3f9f', '#d07ab8'] };
export const WINTER: Light = {
  sky: ['#27376b', '#5e78b8', '#c8d6f2'],
  ground: ['#dfe9fb', '#f7faff'],
  glow: '#ffe9b5',
  accent: '#ffd68a',
  from: [24, -32],
};
export const FOG: Light = {
  sky: ['#a9bccf', '#d3dee8', '#fbeedd'],
  ground: ['#8fa5b5', '#5f7b8c'],
  glow: '#fff7e0',
  from: [18, -16],
};
/**
 * At the sea, the accent is the water at the horizon, the first ground colour the shallow water,
 * and the second the beach.
 */
export const COAST: Light = {
  sky: ['#3fa4ec', '#8ad4f7', '#e2f7fb'],
  ground: ['#8fe0d8', '#f6dfad'],
  glow: '#fffbe0',
  accent: '#2d9fc4',
  from: [18, -24],
};
/**
 * The sun touches the water: at the sea its radius is 7, so from -5 it reaches down to the horizon
 * at 2.
 */
export const COAST_GOLD: Light = {
  sky: ['#6a58b0', '#f58a94', '#ffd79a'],
  ground: ['#f0a08c', '#d9a07c'],
  glow: '#fff2c0',
  accent: '#8a5aa0',
  from: [0, -5],
};

/** A background of two colours. */
export const on = (one: string, two: string, glow = '#ffffff'): Light => ({
  sky: [one, one, two],
  ground: [one, two],
  glow,
});
