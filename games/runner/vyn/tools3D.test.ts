/*
 * Tests the 3D tools on nodes built in code: distances, random moves, rays, sizes, shadows,
 * animators and the export of node data as JSON. Randomness, the console and the page's document
 * are replaced where a result depends on them, and what the tools return is compared together with
 * what they do to the nodes.
 */
import { BoxGeometry, BufferAttribute, Matrix4 } from 'three';
import { afterEach, expect, test, vi } from 'vitest';
import { Animator, Camera, Collider, Mesh3D, Model, Node3D, Scene3D, stage } from '#engine';
import { D3, NodeData } from './tools';

// Spies, the replaced `document` and the children of the shared stage would otherwise reach into
// the next test.
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  stage.destroyChildren();
});

const at = (x: number, y: number, z: number) => ({ x: expect.closeTo(x), y: expect.closeTo(y), z: expect.closeTo(z) });

// The node at z = 6 is 5 away from the point at z = 1. A limit of 6 does nothing and gives no
// answer; one of exactly 5 already answers, with the place unchanged; one of 2 pulls the node to 1
// + 2 = 3.
test.each([
  [6, undefined, 6],
  [5, 6, 6],
  [2, 3, 3],
])('a node 5 away is kept within %i', (limit, answer, z) => {
  const node = new Node3D();
  node.position.z = 6;
  expect(D3.getMaximumDistanceLimit({ x: 0, y: 0, z: 1 }, node, limit)?.z).toBe(answer);
  // Measured from the origin, this shows that the node itself was moved, not only a returned copy.
  expect(D3.getTwoNodeDistance(node, new Node3D())).toBe(z);
});

test('a random move draws three lengths, then three signs', () => {
  const random = vi.spyOn(Math, 'random');
  for (const number of [0, 0.5, 0.25, 0.9, 0.1, 0.9]) random.mockReturnValueOnce(number);
  const node = new Node3D();
  node.position.x = 10;
  D3.randomScopeByPosition(node, [
    [1, 1, 1],
    [5, 5, 5],
  ]);
  // Lengths between 1 and 5 from 0, 0.5 and 0.25 are 1, 3 and 2. The signs from 0.9, 0.1 and 0.9
  // are minus, plus and minus, and the move starts at the present place: 10 - 1, 0 + 3, 0 - 2.
  expect(node.position).toMatchObject(at(9, 3, -2));
});

test('a ray through the point at which a node is seen finds it and the nodes behind', () => {
  stage.fit(576, 360, 640, 3);
  const scene = stage.add(new Scene3D());
  const camera = scene.add(new Camera());
  const [far, near, middle] = (['sphere', 'wall', 'sphere'] as const).map((name, i) => {
    const node = scene.add(new Node3D().set({ name }));
    const distance = [30, 10, 20][i];
    // All three places are multiples of (1, 2, -10), so they lie on one line from the camera at
    // the origin and are seen at the same point of the screen.
    node.position.set(distance / 10, distance / 5, -distance);
    return node.addScript(Collider, { shapes: [{ shape: 'sphere', radius: 0.1 }] });
  });
  const seen = D3.getPosToScreen({ x: 1, y: 2, z: -10 }, camera);
  // Hits are sorted by distance, although the farthest node was added first.
  expect(D3.rayScanning(camera, scene, seen).map(({ collider }) => [near, middle, far].indexOf(collider))).toEqual([
    0, 1, 2,
  ]);
  // With a name the answer is a single hit instead of a list. Two nodes are called "sphere", and
  // the one at 30 is given, not the one at 20.
  expect(D3.rayScanning(camera, scene, seen, 'sphere')?.collider).toBe(far);
  expect(D3.rayScanning(camera, scene, seen, 'gate')).toBeUndefined();
  expect(D3.rayScanningFirst(camera, scene, seen)?.collider).toBe(near);
  expect(D3.rayScanningFirst(camera, scene, { x: 0, y: 0 })).toBeUndefined();
});

test('the size of a rigid model is that of its mesh, and of a skinned one that of its pose', () => {
  const body = new Node3D();
  const stiff = body.add(new Model().set({ mesh: new Mesh3D(new BoxGeometry(1, 2, 3)) }));
  stiff.angles.y = 90;
  body.add(new Node3D().set({ name: 'hip' })).scale.y = 4;
  // A box has 24 corners with four values each, hence 96. Only the first of every four is set, so
  // each corner follows joint 0 with the full weight of 1.
  const firstOnly = (value: number) =>
    new BufferAttribute(
      new Float32Array(96).map((_, i) => (i % 4 ? 0 : value)),
      4,
    );
  const geometry = new BoxGeometry().setAttribute('skinIndex', firstOnly(0)).setAttribute('skinWeight', firstOnly(1));
  const shape = new Mesh3D(geometry, [{ name: 'hip', inverseBind: new Matrix4() }]);
  const skinned = body.add(new Model().set({ mesh: shape }));
  // A quarter turn about y swaps width and depth: (1, 2, 3) becomes (3, 2, 1). `body` has no mesh
  // of its own, and those of its children don't count.
  expect([stiff, skinned, body].map(D3.getMeshSize)).toEqual([at(3, 2, 1), undefined, undefined]);
  // The unit box follows the joint "hip", which is stretched by 4 in y.
  expect([stiff, skinned, body].map(D3.getSkinMeshSize)).toEqual([undefined, at(1, 4, 1), undefined]);
});

test('shadows are set for all models below a node', () => {
  const root = new Model();
  const deep = root.add(new Node3D()).add(new Model());
  D3.setCastShadow(root, false);
  D3.setReceiveShadow(deep, false);
  D3.setReceiveShadow(null, false);
  // A change reaches the node itself and everything below, never the parent; null is accepted and
  // ignored.
  expect(root).toMatchObject({ castsShadow: false, receivesShadow: true });
  expect(deep).toMatchObject({ castsShadow: false, receivesShadow: false });
});

test('a missing animator or clip is logged, and the game goes on', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const node = new Node3D().set({ name: 'girl' });
  expect(D3.playAnimator(node, 'run')).toBeUndefined();
  const animator = node.addScript(Animator);
  expect(D3.playAnimator(node)).toBe(animator);
  expect(D3.playAnimator(node, 'fly', 2)).toBe(animator);
  expect(animator.speed).toBe(2);
  // `String` joins the arguments of a call with commas, so a missing clip name leaves a bare comma
  // at the end. A missing clip is logged with the same words as a missing animator, but the
  // animator is returned and its speed set.
  expect(log.mock.calls.map(String)).toEqual(['girl,没有动画组件', 'girl,没有动画组件,', 'girl,没有动画组件,fly']);
});

/** The name and the text of each file that is downloaded. */
function downloads(save: () => void): Promise<string[][]> {
  // Every click copies the name and address at that moment, because all downloads share this one
  // link. The texts are fetched only after `save` has returned, so the addresses must still be
  // readable then.
  const saved: [string, string][] = [];
  const link = { href: '', download: '', click: () => saved.push([link.download, link.href]), remove: vi.fn() };
  vi.stubGlobal('document', { createElement: () => link, body: { append: vi.fn() } });
  save();
  return Promise.all(saved.map(async ([name, address]) => [name, await (await fetch(address)).text()]));
}

test('3D nodes are written as the road table has them', async () => {
  const segment = new Node3D().set({ name: 'Road_011' });
  const bubble = segment.add(new Node3D().set({ name: 'paopao01 (1)', active: false }));
  // A grandchild, which must not appear in the file: only direct children are written.
  bubble.add(new Node3D());
  bubble.position.set(8, -0, -0.5);
  bubble.angles.y = 230;
  const files = await downloads(() => {
    NodeData.getMsgFromSprite3DArr([segment, new Node3D()]);
    NodeData.getMsgFromSprite3D(new Node3D());
    NodeData.getMsgFromSprite3DArr([]);
    // Destroyed only after its data has been written above. Neither the empty list nor the
    // destroyed node gives a file, so four calls make two downloads.
    segment.destroy();
    NodeData.getMsgFromSprite3D(segment);
  });
  expect(files).toEqual([
    [
      'LevelsMsg.json',
      '{"RECORDS":[{"name":"Road_011","childData":[{"name":"paopao01 (1)","active":false,"data":{' +
        '"localPositionX":8,"localPositionY":0,"localPositionZ":-0.5,' +
        '"localRotationEulerX":0,"localRotationEulerY":230,"localRotationEulerZ":0,' +
        '"localScaleX":1,"localScaleY":1,"localScaleZ":1}}]},{"name":"","childData":[]}]}',
    ],
    ['Roads.json', '{"RECORDS":[]}'],
  ]);
});
