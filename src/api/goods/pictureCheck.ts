/** The codes with which the AI host says whether a picture is proper, and that it has finished checking. */
export const pictureChecked = { isClean: 3000, isRisky: 3001, isVeryRisky: 3002, hasFinished: 3004 }

/** Whether the code of a checked picture forbids the app to show it. */
export const isRisky = (code: number) => code === pictureChecked.isRisky || code === pictureChecked.isVeryRisky
