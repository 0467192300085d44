import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '~/stores/storage/StoredUserValue'
import { onByDefault } from '~/stores/storage/StoredValue'

export const customsFiling = new StoredUserValue(SharedPreferenceKey.checkoutCcFilingOpen, onByDefault)
