import { customsArticle } from './customs.ts'

export default customsArticle('税费说明', '代缴关税', '税费多退少补')
