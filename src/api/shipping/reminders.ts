import { jsonToString, listOrMembersOf, type RecordOf, record } from '../road/read'

const reminder = record({ title: jsonToString, content: jsonToString, checkbox_text: jsonToString })
/** Something to be confirmed before a parcel leaves. */
export type ShippingReminder = RecordOf<typeof reminder>
export const reminders = listOrMembersOf(reminder)
