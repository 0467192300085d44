/** What the host that looks at pictures says of one, or that it has looked at all. */
export const pictureChecked = { isClean: 3000, isRisky: 3001, isVeryRisky: 3002, hasFinished: 3004 }

/** The picture may not be shown. */
export const isRisky = (code: number) => code === pictureChecked.isRisky || code === pictureChecked.isVeryRisky
