let isSearched = false

export const markFoundByPicture = () => {
  isSearched = true
}

/**
 * Returns whether the user has found the item of their next application by a picture. Each search counts once, even if the item
 * is a wish for a while.
 */
export function takeFoundByPicture() {
  const was = isSearched
  isSearched = false
  return was
}
