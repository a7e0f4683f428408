import { randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';

/** Told to the client, which gives up on a silent reply after 1.5 times this. */
const KEEPALIVE_MS = 30_000;
/** A session without any request for so long is gone. */
const IDLE_MS = 60_000;
/** A streaming client acknowledges only by asking anew: have it do so when this many messages wait. */
const MAX_UNACKNOWLEDGED = 1000;

export interface Receiver {
  receive(message: unknown): void;
  closed(): void;
}

/** Lengths count UTF-16 units, not bytes; escaping all but ASCII makes the two the same. */
function frame(json: string) {
  const text = json.replace(/[\u007f-\uffff]/g, (c) => `\\u${c.charCodeAt(0).toString(16).padStart(4, '0')}`);
  return `${text.length}\n${text}`;
}

/** One client's session: its requests come in one by one, messages go out over a reply that stays open. */
export class Channel {
  readonly sid = randomBytes(15).toString('base64url');
  receiver!: Receiver;
  private lastSent = 0;
  private lastWritten = 0;
  private taken = 0;
  private outbox: { id: number; json: string }[] = [];
  private back?: ServerResponse;
  private buffered = false;
  private flushing = false;
  private idle?: NodeJS.Timeout;
  private keepalive?: NodeJS.Timeout;

  constructor(private readonly onClose: () => void) {
    this.touch();
  }

  private touch() {
    clearTimeout(this.idle);
    this.idle = setTimeout(() => this.close(), IDLE_MS);
  }

  private acknowledge(upTo: number) {
    this.outbox = this.outbox.filter(({ id }) => id > upTo);
  }

  private push(json: string) {
    this.lastSent++;
    this.outbox.push({ id: this.lastSent, json });
  }

  send(message: unknown) {
    this.push(JSON.stringify([message]));
    if (this.flushing) return;
    this.flushing = true;
    // Everything sent in one go makes one frame.
    setImmediate(() => {
      this.flushing = false;
      this.flush();
    });
  }

  private flush() {
    const fresh = this.outbox.filter(({ id }) => id > this.lastWritten);
    // An ended reply may be on its way for long; it counts as there until it has arrived, and the rest waits for the next.
    if (!this.back || this.back.writableEnded || !fresh.length) return;
    this.lastWritten = this.lastSent;
    const text = frame(`[${fresh.map(({ id, json }) => `[${id},${json}]`).join(',')}]`);
    // A buffered client sees nothing before the reply ends, then asks again.
    if (this.buffered || this.outbox.length > MAX_UNACKNOWLEDGED) this.back.end(text);
    else this.back.write(text);
  }

  /** Takes the client's long-lived request, over whose reply the messages go out. */
  openBack(res: ServerResponse, buffered: boolean, acknowledged: number) {
    this.touch();
    this.back?.end();
    this.back = res;
    this.buffered = buffered;
    this.acknowledge(acknowledged);
    this.lastWritten = acknowledged;
    clearInterval(this.keepalive);
    this.keepalive = setInterval(() => {
      this.touch();
      this.send('noop');
    }, KEEPALIVE_MS * 0.8);
    res.on('close', () => {
      if (this.back !== res) return;
      this.back = undefined;
      clearInterval(this.keepalive);
      this.touch();
    });
    res.flushHeaders();
    this.flush();
  }

  /** Takes the messages of one request; a client that lost the reply sends them again, which counts once. */
  take(body: URLSearchParams, acknowledged = 0) {
    this.touch();
    this.acknowledge(acknowledged);
    const offset = Number(body.get('ofs') ?? 0);
    for (let i = 0; i < Number(body.get('count') ?? 0); i++) {
      if (offset + i < this.taken) continue;
      this.taken = offset + i + 1;
      const data = body.get(`req${i}___data__`);
      if (data) this.receiver.receive(JSON.parse(data));
    }
  }

  status() {
    return frame(`[${this.back ? 1 : 0},${this.lastSent},0]`);
  }

  /** `tell` has the client connect anew at once; without it, it waits 5 to 15 s. */
  close(tell = false) {
    if (tell) {
      this.push('["stop"]');
      this.flush();
    }
    clearTimeout(this.idle);
    clearInterval(this.keepalive);
    this.back?.end();
    this.back = undefined;
    this.onClose();
    this.receiver.closed();
  }
}

const readHeaders = (text: string) =>
  new Headers(
    text
      .split('\r\n')
      .filter(Boolean)
      .map((line): [string, string] => [line.slice(0, line.indexOf(':')), line.slice(line.indexOf(':') + 1).trim()]),
  );

/** The server's side of the protocol (version 8) over which the document database's client listens. */
export class WebChannelServer {
  private readonly channels = new Map<string, Channel>();

  constructor(private readonly open: (channel: Channel, headers: Headers) => Receiver) {}

  stop() {
    for (const channel of this.channels.values()) channel.close(true);
  }

  handle(req: IncomingMessage, res: ServerResponse, params: URLSearchParams, text: string) {
    res.setHeader('content-type', 'text/plain; charset=utf-8');
    res.setHeader('cache-control', 'no-store');
    const body = new URLSearchParams(text);
    const sid = params.get('SID');
    if (!sid) return this.greet(res, body);
    const channel = this.channels.get(sid);
    if (!channel) return res.writeHead(400).end('Unknown SID');
    const acknowledged = Number(params.get('AID') ?? 0);
    if (params.get('TYPE') === 'terminate') {
      channel.close();
      return res.end();
    }
    if (req.method === 'GET') return channel.openBack(res, params.get('CI') === '1', acknowledged);
    channel.take(body, acknowledged);
    return res.end(channel.status());
  }

  private greet(res: ServerResponse, body: URLSearchParams) {
    const channel: Channel = new Channel(() => this.channels.delete(channel.sid));
    this.channels.set(channel.sid, channel);
    channel.receiver = this.open(channel, readHeaders(body.get('headers') ?? ''));
    res.setHeader('x-http-session-id', channel.sid);
    res.write(frame(`[[0,["c","${channel.sid}","",8,12,${KEEPALIVE_MS}]]]`));
    channel.take(body);
    return res.end();
  }
}
