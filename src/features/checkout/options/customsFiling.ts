import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { onByDefault } from '~/stores/storage/StoredValue'

/** Whether the user wants their parcels declared to customs before they arrive. */
export const customsFiling = new StoredUserValue(SharedPreferenceKey.checkoutCcFilingOpen, onByDefault)
