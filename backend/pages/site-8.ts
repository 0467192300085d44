import { sitePage } from './parts/sitePage.ts'

export default sitePage('8', 'beauty')
