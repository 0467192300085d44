import { SharedPreferenceKey } from '~/device/preferences'
import { onByDefault, StoredValue } from '../storage/StoredValue'

/** Whether searches use the socket connection. Set on the developer page. */
export const usesSearchSocket = new StoredValue(SharedPreferenceKey.websocket, onByDefault)
