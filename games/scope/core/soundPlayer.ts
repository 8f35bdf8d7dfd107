import { sound } from '#engine';
import { RIFLES } from './rifles';
import { UserDataStore } from './userDataStore';
import { visit } from './visit';

/** Plays music and effects by name, as the player's switches allow. */
export const SoundPlayer = {
  /** The music played last. */
  bgmName: '',
  /** The throttled effects, with the time from which each may play again, in ms since 1970. */
  soundEdle: { coin: 0 } as Record<string, number>,

  path(name: string): string {
    return `${FOLDER}wav/${name}.wav`;
  },

  /** Loops a piece of music, or without a name the last one again. While music is switched off, it waits. */
  playMusic(name = ''): void {
    if (name) SoundPlayer.bgmName = name;
    if (!SoundPlayer.bgmName) return;
    const voice = sound.playMusic(SoundPlayer.path(SoundPlayer.bgmName));
    if (voice) voice.volume = MUSIC_VOLUME;
  },

  stopMusic(): void {
    sound.stopMusic();
  },

  /** Mutes music and effects as the player's switches say. */
  applySwitches(): void {
    sound.musicMuted = !UserDataStore.getUserData('music');
    sound.effectsMuted = !UserDataStore.getUserData('sound');
  },

  /** Plays an effect. "groundPoint" is a shot, and sounds like the rifle in use. */
  playSound(name: string): void {
    if (!UserDataStore.getUserData('sound') || isThrottled(name)) return;
    const file = name === 'groundPoint' ? (RIFLES[visit.rifleNumber]?.shotSound ?? name) : name;
    const voice = sound.play(SoundPlayer.path(file));
    if (voice && name === 'npcNull') voice.volume = MISS_VOLUME;
  },

  /** Plays an effect `loops` times and then calls back; with the effects switched off it does neither. */
  playSoundHadler(name: string, loops = 1, onComplete?: () => void): void {
    if (UserDataStore.getUserData('sound')) sound.play(SoundPlayer.path(name), loops, onComplete);
  },
};

function isThrottled(name: string): boolean {
  const { soundEdle } = SoundPlayer;
  if (!(name in soundEdle)) return false;
  if (soundEdle[name] > Date.now()) return true;
  soundEdle[name] = Date.now() + THROTTLE_MS;
  return false;
}

const FOLDER = 'Sound/';
const MUSIC_VOLUME = 0.5;
const MISS_VOLUME = 0.5;
/** The shortest time between two starts of a throttled effect. */
const THROTTLE_MS = 200;
