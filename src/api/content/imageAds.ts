import { jsonToString, jsonToStringOrEmpty, listOrMembersOf, type RecordOf, record } from '../client/read'

const imageAd = record({
  img: jsonToString,
  /** The words on the picture, for screen readers. */
  name: jsonToStringOrEmpty,
  action: jsonToString,
})
export type ImageAd = RecordOf<typeof imageAd>

/** Adverts that consist of a picture and its link. */
export const imageAds = listOrMembersOf(imageAd)
