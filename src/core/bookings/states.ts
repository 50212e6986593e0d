/** What is known about the last wish for one thing, such as one coupon. */
export type State =
  /** Nothing that the next press has to respect. Such notes are not kept. */
  | 'over'
  /** A payment page is open. Nothing was sent from it yet. */
  | 'ready'
  /** Sent, and perhaps booked. */
  | 'open'
  /** As `open`, but the platform answers its id with nothing but errors. */
  | 'stuck'
  /** As `open`, but its id is too old to be sent again. */
  | 'lost'
  /** As `stuck` or `lost`, and the member has read that. The next press is a new wish, unless the lists show this one. */
  | 'doubted'
  /** Booked, but the member has not read it yet. */
  | 'booked'
  /** Certainly not booked, but the member has not read it yet. */
  | 'refused';

export type Event =
  /** The member presses, and the request carries a new id, or that of the `open` wish. */
  | 'press'
  /** A payment page has loaded, and moves on. */
  | 'send'
  /** The platform has answered. */
  | 'yes'
  | 'no'
  /** The platform's lists show it, or have not shown it for so long that it cannot have been booked. */
  | 'listed'
  | 'unlisted'
  /** A second press was answered with errors too, and the lists do not show the booking, or cannot be had. */
  | 'fail'
  /** The member presses after the platform may have forgotten the id. */
  | 'late'
  /** The member knows how it went. */
  | 'read';

/** After a change, run the long test: `STORIES=100000 npm run unit -- core/bookings`. */
const table: { [state in State]: { [event in Event]?: State } } = {
  over: { press: 'open' },
  // Found by the lists if the app was closed in the moment of the payment.
  ready: { send: 'open', listed: 'booked', read: 'over' },
  open: {
    press: 'open',
    send: 'open',
    yes: 'booked',
    no: 'refused',
    listed: 'booked',
    unlisted: 'refused',
    fail: 'stuck',
    late: 'lost',
    read: 'over',
  },
  stuck: { listed: 'booked', unlisted: 'refused', read: 'doubted' },
  lost: { listed: 'booked', unlisted: 'refused', read: 'doubted' },
  doubted: { press: 'open', listed: 'booked', unlisted: 'over' },
  booked: { read: 'over' },
  refused: { press: 'open', read: 'over' },
};

/** Returns the next state, or undefined if nothing follows from the event. */
export const after = (state: State, event: Event): State | undefined => table[state][event];

const outcomes = ['booked', 'refused', 'stuck', 'lost'] as const;
/** The states of which the member has to read. */
export type Outcome = (typeof outcomes)[number];
export const isNews = (state: State): state is Outcome => outcomes.some((outcome) => outcome === state);
