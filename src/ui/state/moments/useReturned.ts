import { foreground } from '~/device/foreground'
import { connection } from '~/stores/config/connection'
import { useChange } from './useChange'

const returns = () => foreground.returns + connection.recoveries

/** Acts when the user comes back to the app, or a dead line comes back to the user, for what goes on by itself meanwhile. */
export const useReturned = (act: () => unknown) => useChange(returns, act)
