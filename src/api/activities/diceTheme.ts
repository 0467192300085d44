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

/** How the dice board looks in a season. Colours are hex texts, pictures addresses. */
export const diceTheme = record({
  global: orNone(record({ bgColor: jsonToString })),
  /** The panel that counts the user's throws up to the next reward. */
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
      /** Fields that look different: each names one of the pictures. */
      specials: orEmpty(listOrMembersOf(record({ index: jsonToIntOrNone, bg: jsonToString }))),
    }),
  ),
  decoration: orNone(
    record({
      options: orEmpty(listOrMembersOf(picture)),
      /** Where each picture stands, on a board that is 414 wide, and at which scale. */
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
