import type { FastifyInstance } from 'fastify';

const PAGE = `<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { padding: 16px; font: 16px/1.5 sans-serif; overflow-wrap: anywhere }</style>
</head>
<body>
<h1>Portal</h1>
<p id="address"></p>
<script>document.getElementById('address').textContent = location.pathname + location.hash</script>
</body>
</html>`;

/** Pages of the operator's other sites, which light apps only open. Each tells its address. */
export function register(app: FastifyInstance) {
    app.get('/portal/*', (_request, reply) => reply.type('text/html').send(PAGE));
}
