import { sitePage } from './parts/sitePage.ts'

export default sitePage('13', 'auction')
