import { sitePage } from './parts/sitePage.ts'

export default sitePage('1', 'anime')
