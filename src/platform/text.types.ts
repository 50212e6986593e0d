/** How much larger than written the member has set texts on the phone; 1 is usual. */
export type UseTextSize = () => number;
