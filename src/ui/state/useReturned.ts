import { foreground } from '~/device/foreground'
import { useChange } from './useChange'

const returns = () => foreground.returns

/** Acts when the user comes back to the app, for what goes on by itself meanwhile. */
export const useReturned = (act: () => unknown) => useChange(returns, act)
