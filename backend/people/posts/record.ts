import { postRecord } from '../../catalogue/posts/records.ts'
import type { OwnPost } from './index.ts'

/** A post as its writer gets it. */
export function ownPostRecord(post: OwnPost) {
  const record = postRecord(post)
  return { ...record, type: post.state === 'rewarded' ? 2 : 1, ext_data: { ...record.ext_data, order_sn: post.orderSn } }
}
