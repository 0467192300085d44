import { customsArticle } from './customs.ts'

export default customsArticle('通关保障', '查验全程协助')
