import { page } from './parts/page.ts'

/** The cards on the page of each order, between its goods and its bill. There are none, since none would fit every order. */
export default page('订单', () => [])
