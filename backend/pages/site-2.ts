import { siteIds } from '../../src/api/sellers/siteIds.ts'
import { sitePage } from './parts/sitePage.ts'

export default sitePage(siteIds.amazon, 'outdoor')
