/** For `calc()`: on a wide screen the app stands in the middle like a phone. */
export const screenWidth = 'min(100vw, 480px)'

/** A length of the design that cards are laid out in, which is 750 wide, as it is on this screen. */
export const designUnits = (length: number) => `calc(${screenWidth} * ${length / 750})`
