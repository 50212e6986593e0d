// The edition's mark and lettering as plain path data, for the icon font, the pictures and the animations alike.
// The mark is drawn on a grid of 24 by 24: a steaming bowl that has just licked its lips.

export const colors = {
  red: '#BF0200',
  deepRed: '#930100',
  yellow: '#FFD000',
  cream: '#FFF7E3',
  shine: '#F9EBD4',
  orange: '#F78F06',
  tongue: '#FF9C8C',
  dark: '#1A1A1A',
  white: '#FFFFFF',
};

export const mark = {
  bowl: 'M1.6 9.6L22.4 9.6C22.4 15.2 19.6 19 16.2 20.6L16.2 21.2C16.2 21.8 15.8 22.2 15.2 22.2L8.8 22.2C8.2 22.2 7.8 21.8 7.8 21.2L7.8 20.6C4.4 19 1.6 15.2 1.6 9.6Z',
  smile: 'M7 13.6C10 16.8 14 16.8 17 13.6',
  smileWidth: 1.5,
  tongue: 'M11.7 15.6L16 14.4L16 16.9C16 18.1 15.1 19 13.9 19C12.7 19 11.8 18.1 11.8 16.9Z',
  steam: ['M8 7.2C6.8 5.9 9.2 4.7 8 3.2', 'M12 7.2C10.6 5.4 13.4 3.6 12 1.6', 'M16 7.2C14.8 5.9 17.2 4.7 16 3.2'],
  steamWidth: 1.6,
};

/** "Pelorin" in single strokes, 73 wide and 20 high. */
export const lettering = {
  width: 73,
  height: 20,
  strokeWidth: 3.2,
  letters: [
    'M2 18V2H7.6A4.9 4.9 0 0 1 7.6 11.8H2',
    'M17.1 12.6H26.3A4.7 4.9 0 1 0 24.6 16.6',
    'M32 2V15.2A2.8 2.8 0 0 0 34.6 18',
    'M38.4 13A4.8 5 0 1 0 48 13A4.8 5 0 1 0 38.4 13Z',
    'M53.4 18V8.2M53.4 12.4A4.4 4.4 0 0 1 57.6 8.2',
    'M61.6 8.2V18',
    'M66.4 18V8.2M66.4 12.2A3.2 4 0 0 1 72.8 12.2V18',
  ],
  dot: { x: 61.6, y: 2.9, r: 2 },
};
