import type { DiceTheme } from '../../../../src/api/activities/diceTheme.ts'
import { prizes } from '../../../catalogue/activities/diceRewards.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { drawingUrl, photoUrl } from '../../../pictures/urls.ts'

const [gift, tree, snowman] = ['1f381', '1f384', '26c4'].map((code) => photoUrl(`icon-${code}`))

const milestone = { textBgColor: '#3f74b0', textBgColorWhenGot: '#137c4a', icon: gift, iconWhenGot: gift }

/** Decorations on a dice board 414 wide. They cover the shopper's piece, so they keep away from the fields. */
const decorations = [
  ['tree', 8, 88, 0.32],
  ['tree', 132, 232, 0.34],
  ['tree', 6, 402, 0.34],
  ['tree', 262, 408, 0.32],
  ['snowman', 108, 592, 0.3],
  ['tree', 196, 592, 0.3],
  ['snowman', 296, 594, 0.28],
] as const

/** The dice board under snow, for shoppers whose phone number ends in 5. */
export const winter: JsonOf<DiceTheme> = {
  global: { bgColor: '#bfdcf7' },
  continue: {
    ...milestone,
    bg: drawingUrl('winter-card'),
    rule: drawingUrl('winter-rule'),
    tipBgColor: '#3f74b0',
    bonus: { ...milestone, icon: tree, iconWhenGot: tree },
  },
  toolbar: { bg: drawingUrl('winter-bar') },
  cell: {
    bg: drawingUrl('winter-field'),
    bgColor: '#94bde6',
    options: [{ uid: 'prize', url: drawingUrl('winter-prize'), width: 60, height: 60 }],
    specials: Object.keys(prizes).map((field) => ({ index: Number(field), bg: 'prize' })),
  },
  decoration: {
    options: [
      { uid: 'tree', url: tree, width: 256, height: 256 },
      { uid: 'snowman', url: snowman, width: 256, height: 256 },
    ],
    list: decorations.map(([img, left, top, ratio]) => ({ img, left, top, ratio })),
  },
}
