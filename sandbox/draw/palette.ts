/** The airline's colours, and the few tints between them that the pictures share. */
export const colours = {
  sea: '#0B5F66',
  deep: '#07434A',
  night: '#062F3A',
  lagoon: '#0E8AA0',
  shallow: '#5CCFC8',
  amber: '#F9A51A',
  gold: '#FFCF7A',
  coral: '#FF7A59',
  sand: '#F7EBDC',
  beach: '#F3D9AE',
  sky: '#BFE3EA',
  ink: '#16323A',
  leaf: '#2F8F6B',
  forest: '#12604F',
  white: '#FFFFFF',
} as const;
