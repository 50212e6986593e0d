/** The holes along the line on which a ticket is torn. */
export interface Perforation {
  /** Radius of the notches at both ends of the line. */
  cutCircleBorderRadius: number;
  /** Radius of the small holes between them. */
  markCircleRadius: number;
  /** Gap between two small holes. */
  dash: number;
}

/** Positions of the small holes on a line of this length. Their row is centred between the notches. */
export function holePlaces(length: number, { cutCircleBorderRadius, markCircleRadius, dash }: Perforation): number[] {
  const step = 2 * markCircleRadius + dash;
  const room = length - 2 * cutCircleBorderRadius;
  if (step <= 0 || room < step) return [];
  const first = cutCircleBorderRadius + (room % step) / 2 + step / 2;
  return Array.from({ length: Math.floor(room / step) }, (_, index) => first + index * step);
}

const rectangle = (width: number, height: number) => `M0 0H${width}V${height}H0z`;

function circle(x: number, y: number, radius: number): string {
  const half = (end: number) => `a${radius} ${radius} 0 1 0 ${end} 0`;
  return `M${x - radius} ${y}${half(2 * radius)}${half(-2 * radius)}z`;
}

export interface TicketArea extends Perforation {
  width: number;
  height: number;
  /** A vertical ticket is torn along a horizontal line. */
  vertical: boolean;
  /** Distance of that line from the top, or from the left. */
  line: number;
}

/**
 * The area of a ticket without its notches and holes. It is one path for the even-odd rule, because browsers would
 * merge several paths.
 */
export function ticketArea({ width, height, vertical, line, ...perforation }: TicketArea): string {
  const length = vertical ? width : height;
  const hole = (radius: number) => (place: number) =>
    vertical ? circle(place, line, radius) : circle(line, place, radius);
  return [
    rectangle(width, height),
    ...[0, length].map(hole(perforation.cutCircleBorderRadius)),
    ...holePlaces(length, perforation).map(hole(perforation.markCircleRadius)),
  ].join('');
}

/** Distance from a picture's lower edge to the line of holes that cuts into it. */
const BELOW_PICTURE = 2;

/** The area of a picture without the ticket's holes. The picture stands on their line, at the ticket's left edge. */
export function pictureArea(width: number, height: number, ticketLength: number, perforation: Perforation): string {
  const { cutCircleBorderRadius, markCircleRadius } = perforation;
  const line = height + BELOW_PICTURE;
  return [
    rectangle(width, height),
    circle(0, line, cutCircleBorderRadius),
    ...holePlaces(ticketLength, perforation)
      .filter((place) => place - markCircleRadius < width)
      .map((place) => circle(place, line, markCircleRadius)),
  ].join('');
}
