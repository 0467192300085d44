let isSearched = false

/** Notes that the user has found a goods by a picture, for which he may have to apply. */
export const noteSearched = () => {
  isSearched = true
}

/**
 * Whether the user has found the goods of his next application by a picture. Each search counts once, even if
 * the goods is a wish for a while.
 */
export function takeSearched() {
  const was = isSearched
  isSearched = false
  return was
}
