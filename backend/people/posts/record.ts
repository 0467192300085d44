import { postTypes } from '../../../src/api/posts/codes.ts'
import { postRecord } from '../../catalogue/posts/records.ts'
import type { OwnPost } from './index.ts'

export function ownPostRecord(post: OwnPost) {
  const record = postRecord(post)
  return {
    ...record,
    type: post.state === 'rewarded' ? postTypes.rewarded : postTypes.plain,
    ext_data: { ...record.ext_data, order_sn: post.orderSn },
  }
}
