export const pictureChecked = { isClean: 3000, isRisky: 3001, isVeryRisky: 3002, hasFinished: 3004 }

export const isRisky = (code: number) => code === pictureChecked.isRisky || code === pictureChecked.isVeryRisky
