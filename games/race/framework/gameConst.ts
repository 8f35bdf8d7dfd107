const roadMoveSpeedCenter = 20;

/**
 * The tuning of the race. Distances are metres along the slide, speeds metres a second, angles degrees across the
 * channel, times seconds.
 */
export const GameConst = {
  /** The lane speed at the bottom of the channel; towards `maxRoadDegree` it falls to `roadMoveSpeedBoarder`. */
  roadMoveSpeedCenter,
  roadMoveSpeedBoarder: 16,
  maxRoadDegree: 40,
  /** The angle beyond `maxRoadDegree` at which a racer leaves the slide sideways. */
  minFlyDegree: 3.5,
  /** The change of the lane angle for a drag across the whole screen. */
  dragRoadDegree: 250,
  /** The change of the heading in flight for a drag across the whole screen. */
  dragFlyDegree: 150,
  /** The speed at which a released racer returns towards the centre line, in degrees a second. */
  backDegreeSpeed: 150,

  /** The velocity with which a racer leaves the slide: sideways, up, forward. */
  initFlyUpSpeed: { x: 0, y: 4, z: 15 },
  /** The fastest vertical speed of a racer in flight. */
  minFlyDownSpeed: -15,
  downAddSpeed: 4,

  /** The player's distance on the home screen's slide, and the base of all start positions. */
  initPlayerDistance: 5,
  initUnitDistance: 3,

  blockDownSpeed: 0.5 * roadMoveSpeedCenter,
  blockDownTime: 1.5,
  speedUpSpeed: 2 * roadMoveSpeedCenter,
  speedUpTime: 5,
  /** The speed at which a speed pad itself travels down the slide. */
  speedUpPropSpeed: 0.7 * roadMoveSpeedCenter,
  /** The time between two checks whether the player gets a speed pad. */
  genSpeedUpTime: 5,
  /** The speed of the racer in front after a bump from behind. */
  playerHitUpSpeed: 1.2 * roadMoveSpeedCenter,
  /** The speed of the racer behind after a bump from behind. */
  playerHitDownSpeed: 0.8 * roadMoveSpeedCenter,
  playerHitDownSpeedTime: 0.3,

  /** The least distance of a catch-up or a revival from the ends of the slide. Each match sets it by the player's rank. */
  safeDistance: 80,
  /** The distance behind the player at which an opponent returns after a drop-out. */
  aiRebornDistance: 5,
  killAddCoinCount: 10,
  coinTransUnit: 1,
  /** The distance from the end of the slide at which a racer jumps into the pool. */
  jumpEndDistance: 2.5,
  /** The length of the countdown after the first racer has finished. */
  endWaitTime: 5,
  /** The time in which unfinished racers brake when the race ends. */
  endStopTime: 2,

  /** The points of a team race, by place. */
  teamRankScore: [20, 16, 13, 10, 8, 7, 6, 5, 4, 3, 2, 1, 0, 0, 0, 0],
  totalPlayerCount: 12,
  maxRandomTexCount: 9,
};
