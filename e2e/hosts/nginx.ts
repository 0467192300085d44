import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { freePort, makeCertificate, program } from '../machine.ts'

/** `deploy/nginx.conf` with this machine's ports and folders. The mock back end replaces all other hosts. */
const configuration = (port: number, plainPort: number, backEnd: string, { cert, key }: ReturnType<typeof makeCertificate>) => `
  master_process off;
  pid nginx.pid;
  error_log logs/error.log;
  events {}
  http {
    access_log logs/access.log;
    client_body_temp_path body;
    proxy_temp_path proxy;
    fastcgi_temp_path fastcgi;
    uwsgi_temp_path uwsgi;
    scgi_temp_path scgi;
    server {
      listen 127.0.0.1:${port} ssl default_server;
      location / {
        proxy_pass http://${backEnd};
        proxy_set_header Host $host;
      }
    }
    ${readFileSync('deploy/nginx.conf', 'utf8')
      .replaceAll('listen 443', `listen 127.0.0.1:${port}`)
      .replaceAll('listen 80;', `listen 127.0.0.1:${plainPort};`)
      .replaceAll('127.0.0.1:8080', backEnd)
      .replaceAll('https://$1', `http://${backEnd}/$1`)
      .replaceAll('/etc/ssl/app/fullchain.pem', cert)
      .replaceAll('/etc/ssl/app/privkey.pem', key)
      .replaceAll('/etc/nginx/', '')
      .replaceAll('/srv/', '')
      .replaceAll('/var/log/nginx/', 'logs/')}
  }`

/** Starts a separate nginx, even if another one runs on this machine. `pages` is the folder of the web pages. */
export async function startNginx(backEndPort: number, pages: string) {
  const nginx = program('nginx', 'Install it, or set NGINX to its path.')
  const folder = mkdtempSync(join(tmpdir(), 'nginx-'))
  const [port, plainPort] = [await freePort(), await freePort()]
  // For nginx itself, the variable that names it to the tests would hold sockets to take over.
  const env = { ...process.env, NGINX: undefined }
  const run = (...args: string[]) =>
    execFileSync(nginx, ['-p', folder, '-c', 'nginx.conf', '-e', 'logs/error.log', ...args], { env })
  mkdirSync(join(folder, 'logs'))
  symlinkSync(resolve(pages), join(folder, 'pages'))
  symlinkSync(resolve('deploy/gateway.conf'), join(folder, 'gateway.conf'))
  writeFileSync(join(folder, 'nginx.conf'), configuration(port, plainPort, `127.0.0.1:${backEndPort}`, makeCertificate(folder)))
  run()
  return {
    port,
    serve: (app: string) => {
      rmSync(join(folder, 'app'), { force: true })
      symlinkSync(resolve(app), join(folder, 'app'))
    },
    logs: () =>
      readdirSync(join(folder, 'logs'))
        .map((name) => readFileSync(join(folder, 'logs', name), 'utf8'))
        .join(''),
    close: () => {
      run('-s', 'stop')
      rmSync(folder, { recursive: true, force: true })
    },
  }
}
