export const goodsRefusals = {
  siteIsBusy: 3001,
  soldByOthers: 3110,
  /** Shown only after the user has applied for it. */
  withheld: 3005,
  withheldForGood: 3115,
  /** The service doesn't buy goods of this kind. */
  notBought: 3010,
}
