/** A line that the app treats differently from the others. */
interface KnownLine {
  /** Whether the Japanese post carries the parcel, so that the user follows it on the post's own pages. */
  isByJapanPost: boolean
  /** The company that brings an insured parcel to the door. */
  insurer?: '顺丰' | '德邦'
}

const byPost: KnownLine = { isByJapanPost: true }
const ours: KnownLine = { isByJapanPost: false, insurer: '顺丰' }

/** The lines by which parcels come home, by their codes. */
export const knownLines = {
  HTT_CC: ours,
  NBHTT_BC: ours,
  BOOK_CC: ours,
  JP_EMS: byPost,
  JP_MAIL_AIR: byPost,
  JP_SHIPPING_EMS: byPost,
  NBKYDJ_CC: { ...ours, insurer: '德邦' },
  HYDJ_CC: ours,
} satisfies Record<string, KnownLine>

export type LineCode = keyof typeof knownLines

/** The way that most parcels take: the first line, by its port in Ningbo. */
export const usualWay = 'NBHTT_CC'

/** What is known of the line with that code. A port has a code of its own: two letters before that of its line. */
export const lineBehind = (code = ''): KnownLine | undefined => {
  const lines: Partial<Record<string, KnownLine>> = knownLines
  return lines[code] ?? lines[code.slice(2)]
}
