interface KnownLine {
  /** Whether Japan Post carries the parcel, so that the user tracks it on the post's own pages. */
  isByJapanPost: boolean
  /** The company that delivers an insured parcel. */
  courier?: '顺丰' | '德邦'
}

const byPost: KnownLine = { isByJapanPost: true }
const ours: KnownLine = { isByJapanPost: false, courier: '顺丰' }

export const knownLines = {
  HTT_CC: ours,
  NBHTT_BC: ours,
  BOOK_CC: ours,
  JP_EMS: byPost,
  JP_MAIL_AIR: byPost,
  JP_SHIPPING_EMS: byPost,
  NBKYDJ_CC: { ...ours, courier: '德邦' },
  HYDJ_CC: ours,
} satisfies Record<string, KnownLine>

export type LineCode = keyof typeof knownLines

/** The route of most parcels: the first shipping method, by its port in Ningbo. */
export const usualRouteCode = 'NBHTT_CC'

/** Finds a shipping method by its code, or by a port's code: two letters and the method's code. */
export const findKnownLine = (code = ''): KnownLine | undefined => {
  const lines: Partial<Record<string, KnownLine>> = knownLines
  return lines[code] ?? lines[code.slice(2)]
}
