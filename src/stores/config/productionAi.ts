import { SharedPreferenceKey } from '~/device/preferences'
import { onByDefault, StoredValue } from '../storage/StoredValue'

/** Set on the developer page. */
export const usesProductionAi = new StoredValue(SharedPreferenceKey.websocket, onByDefault)
