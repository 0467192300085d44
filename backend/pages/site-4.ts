import { sitePage } from './parts/sitePage.ts'

export default sitePage('4', 'beauty')
