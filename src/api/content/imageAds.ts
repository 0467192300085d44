import { jsonToString, listOrMembersOf, type RecordOf, record } from '../client/read'

const imageAd = record({
  img: jsonToString,
  /** The words on the picture, for screen readers. */
  name: jsonToString,
  action: jsonToString,
})
export type ImageAd = RecordOf<typeof imageAd>

export const imageAds = listOrMembersOf(imageAd)
