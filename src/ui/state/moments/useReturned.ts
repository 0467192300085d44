import { useNews } from './useNews'

/** Calls `act` when the user is back in the app, or the network is back: for things that change by themselves meanwhile. */
export const useReturned = (act: () => unknown) => useNews({ returned: act })
