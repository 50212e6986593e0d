import { CouponDao } from './dao/CouponDao';
import { MediaDao } from './dao/MediaDao';
import { MessageDao } from './dao/MessageDao';
import { PointHistoryDao } from './dao/PointHistoryDao';
import { SenderDao } from './dao/SenderDao';
import { StoreDao } from './dao/StoreDao';

/** The named queries and writes of all tables in one object. */
export const Database = {
  ...MessageDao,
  ...SenderDao,
  ...StoreDao,
  ...MediaDao,
  ...CouponDao,
  ...PointHistoryDao,
};
