import { useMemo } from 'react';

import { type Perforation, type TicketArea, ticketArea } from './perforation';

type Ticket = Omit<TicketArea, keyof Perforation> & Partial<Perforation> & { flatShape?: boolean };

/** The area of a ticket with the usual holes, or with its own. Undefined for a flat ticket, which has none. */
export function useTicketArea(ticket: Ticket): string | undefined {
  const { width, height, vertical, line, flatShape = false } = ticket;
  const { cutCircleBorderRadius = 8, markCircleRadius = 2, dash = 4 } = ticket;
  return useMemo(
    () =>
      flatShape
        ? undefined
        : ticketArea({ width, height, vertical, line, cutCircleBorderRadius, markCircleRadius, dash }),
    [width, height, vertical, line, flatShape, cutCircleBorderRadius, markCircleRadius, dash],
  );
}
