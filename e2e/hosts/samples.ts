import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import { Server as SocketServer } from 'socket.io'

type Sample = { data: unknown }
interface Operation {
  /** Empty if guests may ask. */
  security?: []
  responses: {
    200: {
      headers?: { 'Set-Cookie': { example: string } }
      content: { 'application/json': { example?: Sample; examples?: Record<string, { value: Sample }> } }
    }
  }
}

/** A back end made from DEPLOY.md and dist/operations.json alone. It returns the samples, to users and guests as the file says. */
export function sampleBackEnd() {
  const { paths } = JSON.parse(readFileSync('dist/operations.json', 'utf8')) as {
    paths: Record<string, Record<string, Operation>>
  }
  const server = createServer((request, response) => {
    const { url = '', method = '', headers } = request
    const operation = paths[url.replace(/\?.*/, '')]?.[method.toLowerCase()]
    request.resume()
    if (!operation) return void response.writeHead(404).end()
    const { headers: sent, content } = operation.responses[200]
    const { example, examples = {} } = content['application/json']
    // An order and the list of orders have several samples: `order_status=30` and others.
    const samples = Object.entries(examples)
    const sample = example ?? (samples.find(([asked]) => url.includes(asked)) ?? samples[0])?.[1].value
    const isWelcome = operation.security || headers.cookie?.includes('session=')
    if (sent) response.setHeader('set-cookie', sent['Set-Cookie'].example)
    response.setHeader('content-type', 'application/json')
    response.end(JSON.stringify(isWelcome ? sample : { code: 401, msg: '请登录', data: null }))
  })
  const found = paths['/search']?.post?.responses[200].content['application/json'].example?.data
  new SocketServer(server, { transports: ['websocket'] }).of('/search').on('connection', (socket) => {
    const send = (result: object) => socket.emit('result', JSON.stringify(result))
    socket.on('search', () => {
      send({ code: 1001, id: 's1', name_jp: '', similar: false })
      send({ code: 0, seq: 1, data: found })
    })
    socket.on('more', () => send({ code: 0, seq: 2, data: [] }))
  })
  return server
}
