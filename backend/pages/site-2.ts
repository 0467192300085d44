import { sitePage } from './parts/sitePage.ts'

export default sitePage('2', 'outdoor')
