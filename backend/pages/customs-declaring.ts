import { customsArticle } from './customs.ts'

export default customsArticle('通关方式', '如实申报')
