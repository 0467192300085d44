import { knownLines, type LineCode } from '../../../src/api/shipping/knownLines.ts'

/** How duty is charged: as for private post, the same with books free, as for trade, or from the recipient on arrival. */
export type Duty = 'post' | 'books' | 'trade' | 'onArrival'

export type PortName = '宁波' | '天津'

interface Port {
  code: string
  name: PortName
}

/** Prices are in yen, weights in grams. */
export interface Line {
  code: LineCode
  name: string
  /** The shortest and the longest time until delivery. */
  days: [number, number]
  /** The freight is `first` for the first unit of weight, and `next` for each further one that is begun. */
  unit: number
  first: number
  next: number
  /** The most that a parcel can weigh. */
  limit: number
  duty: Duty
  transport: 'plane' | 'ship'
  ports?: Port[]
  /** Only for parcels with an oversized item, which are always insured. */
  isForLarge?: boolean
}

const kilogram = 1000
const abroad = { unit: 500, limit: 30 * kilogram, duty: 'onArrival' } as const
const ours = { ...abroad, duty: 'post' } as const
const forLarge = { ...ours, unit: kilogram, limit: 100 * kilogram, isForLarge: true } as const

const portsOf = (line: LineCode): Port[] => [
  { code: `NB${line}`, name: '宁波' },
  { code: `TJ${line}`, name: '天津' },
]

export const lines: Line[] = [
  {
    ...ours,
    code: 'HTT_CC',
    name: '翔澜通专线',
    days: [6, 10],
    transport: 'plane',
    first: 980,
    next: 420,
    ports: portsOf('HTT_CC'),
  },
  { ...ours, code: 'NBHTT_BC', name: '翔澜通专线PLUS', days: [5, 8], transport: 'plane', first: 1280, next: 460, duty: 'trade' },
  {
    ...ours,
    code: 'BOOK_CC',
    name: '书籍光盘专线',
    days: [8, 14],
    transport: 'plane',
    first: 760,
    next: 310,
    duty: 'books',
    ports: portsOf('BOOK_CC'),
  },
  { ...abroad, code: 'JP_EMS', name: 'EMS', days: [4, 7], transport: 'plane', first: 1450, next: 600 },
  {
    ...abroad,
    code: 'JP_MAIL_AIR',
    name: '航空小包',
    days: [10, 18],
    transport: 'plane',
    first: 820,
    next: 380,
    limit: 2 * kilogram,
  },
  { ...abroad, code: 'JP_SHIPPING_EMS', name: '海运包裹', days: [30, 60], transport: 'ship', first: 1180, next: 150 },
  { ...forLarge, code: 'NBKYDJ_CC', name: '翔澜通大件专线（空运）', days: [8, 12], transport: 'plane', first: 3380, next: 980 },
  { ...forLarge, code: 'HYDJ_CC', name: '翔澜通大件专线（海运）', days: [25, 35], transport: 'ship', first: 2100, next: 480 },
]

export const courierOf = ({ code }: Line) => knownLines[code].courier

export const usualLines = lines.filter(({ isForLarge }) => !isForLarge)

export const findLine = (code: string) =>
  lines.find((line) => line.code === code || line.ports?.some((port) => port.code === code))

export const daysText = ({ days }: Line) => `${days.join('–')}天`

/** Before any discount. */
export const linePrice = ({ unit, first, next }: Line, grams: number) => first + next * Math.max(0, Math.ceil(grams / unit) - 1)

export const isForBooks = ({ duty }: Line) => duty === 'books'
export const onlyForBooks = '仅限书籍和光盘'

export const isBySea = ({ transport }: Line) => transport === 'ship'

/** Whether the service declares the parcels. Customs then accept only one parcel at a time for each recipient. */
export const isDeclared = ({ duty }: Line) => duty !== 'onArrival'
