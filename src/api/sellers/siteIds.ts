/**
 * Sites that the app treats specially. `site5` and those below it have no names yet, since the mock back end sells nothing there.
 */
export const siteIds = {
  surugaya: '1',
  amazon: '2',
  mercari: '3',
  rakuten: '4',
  /** The service's own shops. */
  own: '7',
  ownUsed: '11',
  mapleHouse: '95',
  live: '99',
  zozotown: '8',
  rakuma: '9',
  mandarake: '10',
  yahooAuctions: '13',
  magi: '14',
  cosme: '15',
  snkrdunk: '21',
  toranoana: '22',
  booth: '23',
  usagi: '25',
  secondStreet: '16',
  site5: '5',
  site6: '6',
  site19: '19',
  site20: '20',
  site24: '24',
  site98: '98',
}
