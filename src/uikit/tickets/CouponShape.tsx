import { FixedTicket, type FixedTicketProps } from './FixedTicket';
import { ScalableTicket, type ScalableTicketProps } from './ScalableTicket';

type CouponShapeProps = (FixedTicketProps & { scalable?: false }) | (ScalableTicketProps & { scalable: true });

/** The paper ticket behind a coupon, with a given size or as large as its content. */
export function CouponShape(props: CouponShapeProps) {
  return props.scalable ? <ScalableTicket {...props} /> : <FixedTicket {...props} />;
}
