/** The service's web pages that the app and its cards open. */
export type OwnPage =
  | '/Customer/index'
  | '/Help/buy'
  | '/Help/checkIn'
  | '/Help/index'
  | '/Help/logistics'
  | '/Help/price'
  | '/Help/privacypolicy'
  | '/Help/score'
  | '/Help/serviceprotocol'
  | '/Tools/calculator'

export type OwnPageLink = OwnPage | `${OwnPage}#${string}`
