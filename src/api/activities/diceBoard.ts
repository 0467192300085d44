import { membersOf } from '../road/parseReply'
import {
  ifSent,
  jsonToBool,
  jsonToInt,
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  jsonToStringMap,
  orNone,
  type Reader,
  type RecordOf,
  record,
  required,
  withDefault,
} from '../road/read'
import { get, type NoParams, onActivityHost, postQuietly } from '../road/request'
import { diceTheme } from './diceTheme'

const diceUser = record({
  /** The field on which the piece stands. */
  step_pos: jsonToInt,
  /** How often the die was thrown. */
  continue_days: jsonToInt,
  /** Dice to throw. */
  left_num: jsonToInt,
})
export type DiceUser = RecordOf<typeof diceUser>

const diceReward = record({
  /** Points that the piece picks up. */
  score: jsonToInt,
  pop_image: jsonToString,
  pop_title: jsonToString,
  pop_subtitle: jsonToString,
  pop_desc_title: jsonToString,
  pop_desc: jsonToString,
})
export type DiceReward = RecordOf<typeof diceReward>

const diceField = record({
  /** "normal" for points on the way; anything else is a prize. */
  key_id: jsonToString,
  detail: orNone(record({ info: orNone(record({ name: jsonToString, image: jsonToString })), reward: orNone(diceReward) })),
})
export type DiceField = RecordOf<typeof diceField>

/** By their numbers, as texts. One that is empty is still a field. */
const diceFields: Reader<Map<string, DiceField>> = (json) =>
  new Map(membersOf(jsonToObject(json) ?? {}).map(([number, field]) => [number, diceField(field)]))

const diceBoard = record({
  info: orNone(diceUser),
  user_score: jsonToInt,
  step_list: diceFields,
  /** Friends who came, each with the time of it. */
  invite_info: jsonToStringMap,
  theme: orNone(diceTheme),
})
export type DiceBoardRecord = RecordOf<typeof diceBoard>

const diceThrow = record({
  points: withDefault(jsonToIntOrNone, 1),
  step_start: jsonToInt,
  step_end: jsonToInt,
  /** With a reward if this throw was one of those that bring one. */
  sign_continue: orNone(record({ continue_days: jsonToInt, reward: orNone(diceReward) })),
  user_info: orNone(diceUser),
})
export type DiceThrow = RecordOf<typeof diceThrow>

/** `sign` tells whether the day's die came just now. An answer without anything means that it came before. */
const diceSignIn = record({ sign: jsonToBool, user_info: orNone(diceUser) })

/** The board as it lies. Asked for by somebody who has reached its end, it begins the next round. */
export const monopolyIndex = get<NoParams, DiceBoardRecord>('/Monopoly/index', required(diceBoard), onActivityHost)
export const monopolySignDay = postQuietly<NoParams, RecordOf<typeof diceSignIn> | undefined>(
  '/Monopoly/signDay',
  ifSent(diceSignIn),
  onActivityHost,
)
export const monopolyDice = postQuietly<NoParams, DiceThrow>('/Monopoly/dice', required(diceThrow), onActivityHost)
