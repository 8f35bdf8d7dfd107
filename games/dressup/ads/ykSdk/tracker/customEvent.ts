import { attempt } from '../core/calls';

/** Checks the arguments of `h_SendEvent`. Returns the event's name and content, or logs why there is no event. */
export function customEvent(name: unknown, param: unknown): { tp: string; ct?: string } | undefined {
  if (typeof name !== 'string' || !name || name.length > MAX_CHARACTERS) {
    console.error('事件名称必须为String类型且不能超过255个字符');
    return undefined;
  }
  if ((param ?? '') === '') return { tp: name };
  if (typeof param === 'string' && param.length <= MAX_CHARACTERS) return { tp: name, ct: param };
  const json = typeof param === 'object' && attempt(() => JSON.stringify(param));
  if (!json) {
    console.error('事件参数必须为String,Object类型,且参数长度不能超过255个字符');
    return undefined;
  }
  if (json.length >= MAX_CHARACTERS) console.error('自定义事件参数不能超过255个字符');
  return { tp: name, ct: json };
}

const MAX_CHARACTERS = 255;
