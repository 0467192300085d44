import { jsonToInt, jsonToString, type RecordOf, record } from '../road/read'

/** How far a user is in the membership. Level 0 has never ordered. */
export const vipProgress = record({
  id: jsonToString,
  level: jsonToInt,
  total_value: jsonToInt,
  /** What the level asks for, and the next one. */
  current_level_value: jsonToInt,
  next_value: jsonToInt,
  /** What is missing to rise, and to keep the level. */
  left_value: jsonToInt,
  left_insistent_value: jsonToInt,
  next_cycle: jsonToString,
})
export type VipProgress = RecordOf<typeof vipProgress>
