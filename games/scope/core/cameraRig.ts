import { Animator, Camera, Node3D, type Scene3D } from '#engine';

/** The nodes that hold a level's camera, and those that limit its aim. They are set when the first level opens. */
export class CameraRig {
  cameraRoot!: Node3D;
  cameraAnimator!: Node3D;
  mainCameraAnimator!: Animator;
  /** The node whose rotation is the aim. */
  mainCameraTranslate!: Node3D;
  mainCameraNodeEulerY!: Node3D;
  mainCameraNodeEulerX!: Node3D;
  mainCamera!: Camera;
  /** The node beside the camera whose children name the effects that celebrate a win. */
  mainCameraEffectRoot!: Node3D;

  // Nodes whose angles are the limits of the aim

  Angle_limitation_left!: Node3D;
  Angle_limitation_right!: Node3D;
  Angle_limitation_up!: Node3D;
  Angle_limitation_down!: Node3D;
}

/** The rig of a level scene. Throws if a node of it is missing. */
export function findRig(scene: Scene3D): CameraRig {
  const cameraRoot = scene.getChild('CameraRoot', Node3D);
  const cameraAnimator = cameraRoot.getChild('AnimatorRoot', Node3D);
  const mainCameraTranslate = cameraAnimator.getChild('TranslateNode', Node3D);
  const mainCameraNodeEulerY = mainCameraTranslate.getChild('EulerY', Node3D);
  const mainCameraNodeEulerX = mainCameraNodeEulerY.getChild('EulerX', Node3D);
  return {
    cameraRoot,
    cameraAnimator,
    mainCameraAnimator: cameraAnimator.getScript(Animator) as Animator,
    mainCameraTranslate,
    mainCameraNodeEulerY,
    mainCameraNodeEulerX,
    mainCamera: mainCameraNodeEulerX.getChild('Main Camera', Camera),
    mainCameraEffectRoot: mainCameraNodeEulerX.getChild('EffectRoot', Node3D),
    Angle_limitation_left: cameraAnimator.getChild('Angle_limitation_left', Node3D),
    Angle_limitation_right: cameraAnimator.getChild('Angle_limitation_right', Node3D),
    Angle_limitation_up: cameraAnimator.getChild('Angle_limitation_up', Node3D),
    Angle_limitation_down: cameraAnimator.getChild('Angle_limitation_down', Node3D),
  };
}
