import { jsonToInt, jsonToString, type RecordOf, record } from '../client/read'

/** Level 0: has never ordered. */
export const vipProgress = record({
  id: jsonToString,
  level: jsonToInt,
  total_value: jsonToInt,
  /** The activity that the user's level requires, and that the next level requires. */
  current_level_value: jsonToInt,
  next_value: jsonToInt,
  /** The activity that the user still needs to reach the next level, and to keep their own. */
  left_value: jsonToInt,
  left_insistent_value: jsonToInt,
  next_cycle: jsonToString,
})
export type VipProgress = RecordOf<typeof vipProgress>
