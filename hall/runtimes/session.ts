import type { AdOptions, Answers, LaunchOptions } from '#sdk';
import { FAILURE } from './ad';
import type { Fault, RuntimeChoice } from './choice';
import type { AdKind, Device } from './device';
import { ANSWER_AFTER_MS, PlayingAd, SLOW_ANSWER_AFTER_MS } from './playingAd';
import { supplyOf } from './supply';

/** A function of a runtime. */
export type Member = (...args: never[]) => unknown;

/** One run of a game on a stand-in runtime: its state, and the kinds of functions from which the profiles are made. */
export class Session {
  /** All ads that were made, the oldest first. */
  readonly ads: PlayingAd[] = [];
  readonly launch: LaunchOptions;
  /** The entries that the player has added: "shortcut", "commonUse". */
  readonly added = new Set<string>();
  clipboard = '';

  private readonly listeners = new Map<string, Set<(detail?: unknown) => unknown>>();

  constructor(
    readonly choice: RuntimeChoice,
    readonly device: Device,
  ) {
    this.launch = launchOptionsOf(choice);
  }

  faultOf = (name: string): Fault | undefined => this.choice.faults?.[name] ?? this.choice.faults?.['*'];

  maker(kind: AdKind): Member {
    return (options: AdOptions) => {
      this.ads.push(new PlayingAd(kind, supplyOf(this.choice.host, kind), options, this.device, this.faultOf));
      return this.ads[this.ads.length - 1];
    };
  }

  /** Answers through callbacks, a moment later: with what `work` gives, or with what it throws as the failure. */
  call<Options>(work: (options: Options) => unknown = () => ({})): Member {
    return async (options: Options & Partial<Answers> = {} as Options & object) => {
      await new Promise((resolve) => setTimeout(resolve, ANSWER_AFTER_MS));
      const answer = (async () => work(options))();
      await answer.then(
        (result) => options.success?.(result),
        (error) => options.fail?.(error, error?.code),
      );
      options.complete?.();
      return answer.catch(() => undefined);
    };
  }

  /** Registers a listener. */
  on(event: string): Member {
    return (listener: () => void) =>
      void this.listeners.set(event, (this.listeners.get(event) ?? new Set()).add(listener));
  }

  off(event: string): Member {
    return () => void this.listeners.delete(event);
  }

  /** Calls the listeners of "show", "hide", "share" and the like. Returns their answers. */
  emit(event: string, detail?: unknown): unknown[] {
    return [...(this.listeners.get(event) ?? [])].map((listener) => listener(detail));
  }

  toast(text: string): void {
    setTimeout(this.device.draw({ kind: 'toast', text }), TOAST_MS);
  }

  /** Asks the player. Returns the label that he taps. */
  dialog(text: string, labels: string[]): Promise<string> {
    return new Promise((resolve) => {
      const choose = (label: string) => () => {
        erase();
        resolve(label);
      };
      const buttons = Object.fromEntries(labels.map((label) => [label, choose(label)]));
      const erase = this.device.draw({ kind: 'dialog', text, buttons });
    });
  }

  /** The runtime's object: the profile's functions, listed in the hall when called, and with the chosen faults. */
  expose(global: string, profile: Record<string, unknown>): Record<string, unknown> {
    const members = Object.entries(profile).flatMap(([name, member]) => {
      if (typeof member !== 'function') return [[name, member]];
      return this.faultOf(name) === 'missing' ? [] : [[name, this.withFault(global, name, member as Member)]];
    });
    return Object.fromEntries(members);
  }

  private withFault(global: string, name: string, member: Member): Member {
    return (...args: never[]) => {
      this.device.report(`${global}.${name}`, args);
      const fault = this.faultOf(name);
      if (fault === 'throws') throw new Error(FAILURE.errMsg);
      if (!fault || (name.startsWith('create') && !this.choice.faults?.[name])) return member(...args); // "*" hits the ad
      if (fault === 'slow') setTimeout(member, SLOW_ANSWER_AFTER_MS, ...args);
      else if (fault !== 'silent') this.call(() => (fault === 'fails' ? Promise.reject(FAILURE) : undefined))(...args);
      return undefined;
    };
  }
}

function launchOptionsOf({ host, query: text }: RuntimeChoice): LaunchOptions {
  const { scene = '1001', from = 'home', referrer, ...query } = Object.fromEntries(new URLSearchParams(text));
  const referrerInfo = referrer
    ? { appId: referrer, package: `games.${referrer}`, extraData: { ...query, from: referrer } }
    : { extraData: query };
  return { scene: host === 'wx' || host === 'qq' ? Number(scene) : scene, from, query, referrerInfo };
}

const TOAST_MS = 2000;
