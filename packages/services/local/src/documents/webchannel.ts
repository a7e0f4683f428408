import { randomBytes } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';

/** The client learns this interval when it connects. If it receives nothing for 1.5 times as long, it reconnects. */
const KEEPALIVE_MS = 30_000;
/** A channel is closed after this time without an open request. */
const IDLE_MS = 60_000;
/**
 * A streaming client acknowledges messages only with its next request, and the server has to keep them until then. So
 * after this many messages, the server ends the response, which makes the client send a new request.
 */
const MAX_UNACKNOWLEDGED = 1000;

export interface Receiver {
  receive(message: unknown): void;
  closed(): void;
}

/**
 * Prefixes a message with its length. Escapes all characters outside ASCII, so that it doesn't matter whether a client
 * counts UTF-16 units, as the Firestore SDK does, or bytes.
 */
function frame(json: string) {
  const text = json.replace(/[\u007f-\uffff]/g, (c) => `\\u${c.charCodeAt(0).toString(16).padStart(4, '0')}`);
  return `${text.length}\n${text}`;
}

/**
 * The connection to one client. The client sends its messages in short requests. It receives the server's messages in
 * the response to a long request, the back channel.
 */
export class Channel {
  readonly sid = randomBytes(15).toString('base64url');
  receiver!: Receiver;
  private lastSent = 0;
  private lastWritten = 0;
  private handledCount = 0;
  private outbox: { id: number; json: string }[] = [];
  private backChannel?: ServerResponse;
  private buffered = false;
  private flushing = false;
  private idle?: ReturnType<typeof setTimeout>;
  private keepalive?: ReturnType<typeof setInterval>;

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
    // Send all messages of this tick together. A client that can't stream needs a new request for each response.
    setImmediate(() => {
      this.flushing = false;
      this.flush();
    });
  }

  private flush() {
    const fresh = this.outbox.filter(({ id }) => id > this.lastWritten);
    // A response that has ended can still be on its way to a slow client. Writing to it would throw, so keep the
    // messages for the next request.
    if (!this.backChannel || this.backChannel.writableEnded || !fresh.length) return;
    this.lastWritten = this.lastSent;
    const text = frame(`[${fresh.map(({ id, json }) => `[${id},${json}]`).join(',')}]`);
    // A client that can't stream only reads responses that have ended. For all others, see `MAX_UNACKNOWLEDGED`.
    if (this.buffered || this.outbox.length > MAX_UNACKNOWLEDGED) this.backChannel.end(text);
    else this.backChannel.write(text);
  }

  /** Accepts the client's request for messages. Its response stays open. */
  openBackChannel(res: ServerResponse, buffered: boolean, acknowledged: number) {
    this.touch();
    this.backChannel?.end();
    this.backChannel = res;
    this.buffered = buffered;
    this.acknowledge(acknowledged);
    this.lastWritten = acknowledged;
    clearInterval(this.keepalive);
    this.keepalive = setInterval(() => {
      this.touch();
      this.send('noop');
    }, KEEPALIVE_MS * 0.8);
    res.on('close', () => {
      if (this.backChannel !== res) return;
      this.backChannel = undefined;
      clearInterval(this.keepalive);
      this.touch();
    });
    res.flushHeaders();
    this.flush();
  }

  /** Handles the client's messages, except for those that it repeats because it got no response. */
  handleMessages(body: URLSearchParams, acknowledged = 0) {
    this.touch();
    this.acknowledge(acknowledged);
    const offset = Number(body.get('ofs') ?? 0);
    for (let i = 0; i < Number(body.get('count') ?? 0); i++) {
      const data = body.get(`req${i}___data__`);
      if (!data) return; // the request has fewer messages than its `count` says, which could be billions
      if (offset + i < this.handledCount) continue;
      this.handledCount = offset + i + 1;
      this.receiver.receive(JSON.parse(data));
    }
  }

  status() {
    return frame(`[${this.backChannel ? 1 : 0},${this.lastSent},0]`);
  }

  /** With `notify`, the client reconnects immediately; otherwise it waits for 5 to 15 s. */
  close(notify = false) {
    if (notify) {
      this.push('["stop"]');
      this.flush();
    }
    clearTimeout(this.idle);
    clearInterval(this.keepalive);
    this.backChannel?.end();
    this.backChannel = undefined;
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

/** The server side of WebChannel (version 8), the protocol of Firestore listeners. */
export class WebChannelServer {
  private readonly channels = new Map<string, Channel>();

  constructor(private readonly createReceiver: (channel: Channel, headers: Headers) => Receiver) {}

  stop() {
    for (const channel of this.channels.values()) channel.close(true);
  }

  handle(req: IncomingMessage, res: ServerResponse, params: URLSearchParams, text: string) {
    res.setHeader('content-type', 'text/plain; charset=utf-8');
    res.setHeader('cache-control', 'no-store');
    const body = new URLSearchParams(text);
    const sid = params.get('SID');
    if (!sid) return this.openChannel(res, body);
    const channel = this.channels.get(sid);
    if (!channel) return res.writeHead(400).end('Unknown SID');
    const acknowledged = Number(params.get('AID') ?? 0);
    if (params.get('TYPE') === 'terminate') {
      channel.close();
      return res.end();
    }
    if (req.method === 'GET') return channel.openBackChannel(res, params.get('CI') === '1', acknowledged);
    channel.handleMessages(body, acknowledged);
    return res.end(channel.status());
  }

  private openChannel(res: ServerResponse, body: URLSearchParams) {
    const headers = readHeaders(body.get('headers') ?? ''); // do this first, because it throws if they are malformed
    const channel: Channel = new Channel(() => this.channels.delete(channel.sid));
    this.channels.set(channel.sid, channel);
    channel.receiver = this.createReceiver(channel, headers);
    res.setHeader('x-http-session-id', channel.sid);
    res.write(frame(`[[0,["c","${channel.sid}","",8,12,${KEEPALIVE_MS}]]]`));
    channel.handleMessages(body);
    return res.end();
  }
}
