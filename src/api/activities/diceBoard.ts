import { membersOf } from '../client/parseResponse'
import {
  ifSent,
  jsonToBool,
  jsonToInt,
  jsonToIntOrNone,
  jsonToIntOrZero,
  jsonToObject,
  jsonToString,
  jsonToStringMap,
  jsonToStringOrEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
  required,
  withDefault,
} from '../client/read'
import { get, type NoParams, onActivityHost, postQuietly } from '../client/request'
import { diceTheme } from './diceTheme'

const diceUser = record({
  /** The field on which the piece stands. */
  step_pos: jsonToInt,
  /** How often the die was thrown. */
  continue_days: jsonToInt,
  /** How many throws the user has left. */
  left_num: jsonToInt,
})
export type DiceUser = RecordOf<typeof diceUser>

const diceReward = record({
  /** The points that lie on the field. */
  score: jsonToInt,
  pop_image: jsonToString,
  pop_title: jsonToString,
  pop_subtitle: jsonToString,
  pop_desc_title: jsonToStringOrEmpty,
  pop_desc: jsonToStringOrEmpty,
})
export type DiceReward = RecordOf<typeof diceReward>

const diceField = record({
  /** "normal" for points on the way; anything else is a prize. */
  key_id: jsonToString,
  detail: orNone(record({ info: orNone(record({ name: jsonToString, image: jsonToString })), reward: orNone(diceReward) })),
})
export type DiceField = RecordOf<typeof diceField>

/** The fields of the board by their numbers, which are texts. A field without content still counts. */
const diceFields: Reader<Map<string, DiceField>> = (json) =>
  new Map(membersOf(jsonToObject(json) ?? {}).map(([number, field]) => [number, diceField(field)]))

const diceBoard = record({
  info: orNone(diceUser),
  user_score: jsonToIntOrZero,
  step_list: diceFields,
  /** Friends who came by the user's invitation, each with the time at which they did. */
  invite_info: jsonToStringMap,
  theme: orNone(diceTheme),
})
export type DiceBoardRecord = RecordOf<typeof diceBoard>

const diceThrow = record({
  points: withDefault(jsonToIntOrNone, 1),
  step_start: jsonToInt,
  step_end: jsonToInt,
  /** Holds a reward if the user gets one for having thrown this often. */
  sign_continue: orNone(record({ continue_days: jsonToInt, reward: orNone(diceReward) })),
  user_info: orNone(diceUser),
})
export type DiceThrow = RecordOf<typeof diceThrow>

/** `sign` tells whether the user has just got today's throw. An empty answer means that they got it earlier today. */
const diceSignIn = record({ sign: jsonToBool, user_info: orNone(diceUser) })

/** Reads the board with the user's place on it. Once the user has reached the end of the board, this begins the next round. */
export const monopolyIndex = get<NoParams, DiceBoardRecord>('/Monopoly/index', required(diceBoard), onActivityHost)
export const monopolySignDay = postQuietly<NoParams, RecordOf<typeof diceSignIn> | undefined>(
  '/Monopoly/signDay',
  ifSent(diceSignIn),
  onActivityHost,
)
export const monopolyDice = postQuietly<NoParams, DiceThrow>('/Monopoly/dice', required(diceThrow), onActivityHost)
