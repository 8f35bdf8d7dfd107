import { type Animator, type Node3D, type Scene3D, Script, Vector3 } from '#engine';
import type { NpcCounterIcon } from '../panels/panelGameRun';
import type { LastShotInfo } from './bulletCamera';
import type { EffectTimer } from './effectTimers';
import type { CoinBurst, CoinFlight } from './goldFly';
import type { MoleComponent } from './moleComponent';
import type { NpcEntry } from './people';
import type { PlayerComponent } from './playerComponent';
import { Score } from './score';
import { BulletCameraState, EndState, GameState, LevelState, ScopeClosing, ScopeOpening, ScopeState } from './states';
import type { TargetBoardComponent } from './targetBoardComponent';

/** The state of a level, to which `LevelManager` adds the behaviour. */
export abstract class LevelData extends Script<Scene3D> {
  declare owner: Scene3D;

  // The course of the level

  actionState = LevelState.setUp;
  /** Whether `actionState` may pass to the next state. */
  isNextState = false;
  leveEndState = EndState.none;
  /** The time since the level ended, in ticks. */
  levelEndTime = 0;
  /** The time from the end of the level to the chests, in ticks. */
  levelEndTimeMax = 0;
  /** The HUD sets it with the touch that begins play. */
  leveGameState = GameState.prepared;
  readonly score = new Score();

  // The scene and its people

  /** The people whose models name their ids, by these ids. */
  npcIdList: Record<string, NpcEntry> = {};
  /** All people of the level, also those who have been hit. */
  npcArray: Node3D[] = [];
  /** The people who have not been hit. */
  npcSurvivalArray: Node3D[] = [];
  /** The icons of the target counter, from left to right. */
  npcShowUiArray: NpcCounterIcon[] = [];
  /** The names of the portraits that the win panel shows. */
  faces: string[] = [];
  sceneDoors: Node3D[] = [];
  /** The part of the scene that moves, if any. */
  mainScene: Node3D | null = null;
  mainSceneAni: Animator | null = null;
  AutomaticLevel5Component: TargetBoardComponent | null = null;
  diShuComponent: MoleComponent | null = null;
  txDestroyArray: EffectTimer[] = [];
  /** The load of a crane, while it falls. */
  tadiao: Node3D | null = null;

  // The player

  /** The node at the player's position, which holds his rifles. */
  Sniping_Point: Node3D | null = null;
  /** The same node as `Sniping_Point`. */
  playerControl: Node3D | null = null;
  playerComponent: PlayerComponent | null = null;
  /** The node at which the last bullet starts. */
  firePos: Node3D | null = null;

  // The scope and the aim

  theScopeState = ScopeState.closed;
  openTheScopeState = ScopeOpening.idle;
  closeTheScopeState = ScopeClosing.idle;
  /** The camera's field of view while the scope is closed, in degrees. */
  camearfieldValueRecord = 0;
  /** The camera's field of view now, in degrees. */
  camearfieldValue = 0;
  /** The drag that turns the view by one degree now, in stage units. */
  camearTouchMoveSpeed = 0;
  /** The angles of the view at rest. */
  mainCameraTranslateLocalRotationEuler = { x: 0, y: 0, z: 0 };
  /** The angles of the view when it began to return to rest. */
  orangeMainCameraTranslateLocalRotationEuler = { x: 0, y: 0, z: 0 };
  /** The limits of the view, in degrees. Its angles grow to the left and down. */
  Angle_limitation_left_rot = 0;
  Angle_limitation_right_rot = 0;
  Angle_limitation_up_rot = 0;
  Angle_limitation_down_rot = 0;
  /** The id of the finger that aims, or `NO_FINGER`. */
  JoytouchID = NO_FINGER;
  isMouseDown = false;
  /** The last position of the aiming finger on the stage. */
  stagePoint = { x: 0, y: 0 };
  /** Whether the player has touched the stage in play. */
  isGameKaiShi = false;
  /** Whether the guide has still to show how to shoot. */
  yinDao = true;
  /** The number of the level, as it was at the start. */
  yinDaoactiveLevel = 1;

  // The last bullet, and the camera that follows it

  camearState = BulletCameraState.off;
  /** The bullet. */
  roleZD: Node3D | null = null;
  /** The position at which the bullet starts. */
  ZDOrangePoint = new Vector3();
  ZDTargetPoint = new Vector3();
  /** The person whom the bullet hits. */
  ZDLastNpc: Node3D | null = null;
  lastHitData: LastShotInfo | null = null;
  /** The node of the bullet whose position and direction the camera copies. */
  cameraRootLookObj: Node3D | null = null;

  // The coins of a task's reward

  /** Coins that hop about. */
  getGoldUiDataArray: CoinBurst[] = [];
  /** Coins that fly to the gold counter, or will when they have come to rest. */
  getFlyGoldUiDataArray: CoinFlight[] = [];
}

/** The `JoytouchID` while no finger aims. */
export const NO_FINGER = -1;
