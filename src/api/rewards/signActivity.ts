import {
  ifSent,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOrMembersOf,
  oneOf,
  orNone,
  type RecordOf,
  record,
} from '../client/read'
import { get, onActivityHost, postQuietly } from '../client/request'

const signActivityDay = record({
  day_index: jsonToInt,
  day_label: jsonToString,
  /** The day's picture before and after the user has checked in. */
  image_before: jsonToString,
  image_after: jsonToString,
  is_signed: jsonToIntOrNone,
})
export type SignActivityDay = RecordOf<typeof signActivityDay>

const signActivityInfo = ifSent(record({ days: listOrMembersOf(signActivityDay), is_signed_today: jsonToIntOrNone }))
export type SignActivityInfo = NonNullable<RecordOf<typeof signActivityInfo>>

const signReward = orNone(
  record({
    day_index: jsonToInt,
    /** Missing for points. */
    reward_type: oneOf(['coupon']),
    reward_value: jsonToString,
  }),
)

type Activity = { activity_id: string }

export const signActivityGetInfo = get<Activity, SignActivityInfo | undefined>(
  '/SignActivity/getInfo',
  signActivityInfo,
  onActivityHost,
)
export const signActivitySign = postQuietly<Activity, RecordOf<typeof signReward>>(
  '/SignActivity/sign',
  signReward,
  onActivityHost,
)
