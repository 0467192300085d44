import {
  jsonToDouble,
  jsonToDoubleOrNone,
  jsonToIntOrNone,
  jsonToString,
  listOrMembersOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  withDefault,
} from '../client/read'

const picture = record({ uid: jsonToString, url: jsonToString, width: jsonToDouble, height: jsonToDouble })

const milestoneLook = {
  textBgColor: jsonToString,
  textBgColorWhenGot: jsonToString,
  icon: jsonToString,
  iconWhenGot: jsonToString,
}

/** The board's look in a season. Colours are in hex, pictures are URLs. */
export const diceTheme = record({
  global: orNone(record({ bgColor: jsonToString })),
  /** The panel that counts the throws up to the next reward. */
  continue: orNone(
    record({
      ...milestoneLook,
      bg: jsonToString,
      rule: jsonToString,
      tipBgColor: jsonToString,
      /** The look of the last reward in that panel. */
      bonus: orNone(record(milestoneLook)),
    }),
  ),
  toolbar: orNone(record({ bg: jsonToString })),
  cell: orNone(
    record({
      bg: jsonToString,
      bgColor: jsonToString,
      options: orEmpty(listOrMembersOf(picture)),
      /** Fields with a picture of their own. */
      specials: orEmpty(listOrMembersOf(record({ index: jsonToIntOrNone, bg: jsonToString }))),
    }),
  ),
  decoration: orNone(
    record({
      options: orEmpty(listOrMembersOf(picture)),
      /** Position and scale of each picture, on a board 414 pixels wide. */
      list: orEmpty(
        listOrMembersOf(
          record({
            img: jsonToString,
            left: jsonToDouble,
            top: jsonToDouble,
            ratio: withDefault(jsonToDoubleOrNone, 0.33),
          }),
        ),
      ),
    }),
  ),
})
export type DiceTheme = RecordOf<typeof diceTheme>
