import { useNews } from './useNews'

/** Acts when the user comes back to the app, or a dead line comes back to the user, for what goes on by itself meanwhile. */
export const useReturned = (act: () => unknown) => useNews({ returned: act })
