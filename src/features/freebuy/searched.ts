let isSearched = false

/** The user came to goods that the service buys only on request by searching for them: by their address, a picture or a copied link. */
export const noteSearched = () => {
  isSearched = true
}

/** Whether the next application began with a search. It may lie on the wish list before it is handed in, and is counted once. */
export function takeSearched() {
  const was = isSearched
  isSearched = false
  return was
}
