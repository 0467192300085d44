import { SharedPreferenceKey } from '~/device/preferences'
import { onAtFirst, PhoneValue } from '../kept/PhoneValue'

/** Whether searches run over the socket connection. The developer page decides. */
export const usesSearchSocket = new PhoneValue(SharedPreferenceKey.websocket, onAtFirst)
