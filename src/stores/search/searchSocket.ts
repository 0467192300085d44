import { SharedPreferenceKey } from '~/device/preferences'
import { onByDefault, StoredValue } from '../storage/StoredValue'

/** Whether searches run over the socket connection. The developer page decides. */
export const usesSearchSocket = new StoredValue(SharedPreferenceKey.websocket, onByDefault)
