import { sitePage } from './parts/sitePage.ts'

export default sitePage('3', 'camera')
