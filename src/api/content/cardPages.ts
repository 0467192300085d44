/** Card pages that the app itself leads to, by their numbers at the back end. */
export const cardPages = {
  cameraPermission: '1224',
  photosPermission: '1234',
  microphonePermission: '1235',
  offsitePostRules: '1278',
  /** The cards on the page of every order. */
  onOrders: '1304',
  mergingFee: '1367',
  /** The cards above the user's prizes from the coin market. */
  abovePrizes: '1593',
  coinMarketRules: '1595',
  buyingGuide: '1600',
  auctionGuide: '1612',
  forbiddenGoods: '1678',
  freePurchaseGuide: '1684',
  weChatService: '2096',
  levelRules: '2125',
  diceRules: '2128',
  balanceTerms: '2175',
  bundlingGuide: '2364',
  departures: '2449',
  /** The cards above the list of sites. */
  aboveSites: '2537',
  purchaseRisks: '2647',
  personalDataTerms: '2648',
  accountCancelTerms: '2871',
}
