import { membersOf } from '../client/parseResponse'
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
} from '../client/read'
import { get, type NoParams, onActivityHost, postQuietly } from '../client/request'
import { diceTheme } from './diceTheme'

/** Numbers of throws that bring a gift. After the last one, the count starts again. */
export const diceMilestones = [7, 14, 21, 28] as const
export const lastDiceMilestone = 28

const diceUser = record({
  /** Number of the field with the user's piece. */
  step_pos: jsonToInt,
  /** Throws so far. */
  continue_days: jsonToInt,
  /** Throws left. */
  left_num: jsonToInt,
})
export type DiceUser = RecordOf<typeof diceUser>

const diceReward = record({
  score: jsonToInt,
  pop_image: jsonToString,
  pop_title: jsonToString,
  pop_subtitle: jsonToString,
  pop_desc_title: jsonToString,
  pop_desc: jsonToString,
})
export type DiceReward = RecordOf<typeof diceReward>

const diceField = record({
  /** "normal": points. Anything else: a prize. */
  key_id: jsonToString,
  detail: orNone(record({ info: orNone(record({ name: jsonToString, image: jsonToString })), reward: orNone(diceReward) })),
})
export type DiceField = RecordOf<typeof diceField>

/** A field without content still counts. */
const diceFields: Reader<Map<string, DiceField>> = (json) =>
  new Map(membersOf(jsonToObject(json) ?? {}).map(([number, field]) => [number, diceField(field)]))

const diceBoard = record({
  info: orNone(diceUser),
  user_score: jsonToInt,
  step_list: diceFields,
  /** Friends who accepted the user's invitation, each with the time. */
  invite_info: jsonToStringMap,
  theme: orNone(diceTheme),
})
export type DiceBoardRecord = RecordOf<typeof diceBoard>

const diceThrow = record({
  points: withDefault(jsonToIntOrNone, 1),
  step_start: jsonToInt,
  step_end: jsonToInt,
  /** Contains a reward if the user gets one for this number of throws. */
  sign_continue: orNone(record({ continue_days: jsonToInt, reward: orNone(diceReward) })),
  user_info: orNone(diceUser),
})
export type DiceThrow = RecordOf<typeof diceThrow>

/** `sign`: whether the user has just received today's throw. An empty response means that they had it already. */
const diceSignIn = record({ sign: jsonToBool, user_info: orNone(diceUser) })

/** If the user has reached the board's end, this also starts the next round. */
export const monopolyIndex = get<NoParams, DiceBoardRecord>('/Monopoly/index', required(diceBoard), onActivityHost)
export const monopolySignDay = postQuietly<NoParams, RecordOf<typeof diceSignIn> | undefined>(
  '/Monopoly/signDay',
  ifSent(diceSignIn),
  onActivityHost,
)
export const monopolyDice = postQuietly<NoParams, DiceThrow>('/Monopoly/dice', required(diceThrow), onActivityHost)
