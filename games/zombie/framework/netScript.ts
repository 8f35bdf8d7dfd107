import { parse, send } from '#sdk';

/**
 * A small HTTP client for JSON replies. The callback isn't called for a failed request, a reply that isn't JSON, or an
 * empty value.
 */
export class netScript {
  get(url: string, callBack: (reply: unknown) => void): void {
    void this.request('GET', url, callBack);
  }

  post(url: string, callBack: (reply: unknown) => void, data: object = {}): void {
    void this.request('POST', url, callBack, JSON.stringify(data));
  }

  private async request(method: 'GET' | 'POST', url: string, callBack: (reply: unknown) => void, body?: string) {
    const prepare = (request: XMLHttpRequest) => {
      if (body !== undefined) request.setRequestHeader('content-type', 'application/json;charset=UTF-8');
    };
    const answer = await send(method, url, { body, prepare });
    const reply = answer.end === 'good' ? parse(answer.body) : undefined;
    if (reply) callBack(reply);
  }
}
