let isSearched = false

/** The user came from the results of a picture search to goods that the service may buy only on request. */
export const noteSearched = () => {
  isSearched = true
}

/** Whether the next application began with a picture search. It may lie on the wish list before it is handed in, and is counted once. */
export function takeSearched() {
  const was = isSearched
  isSearched = false
  return was
}
