import { SKINNING_GLSL } from './bones';
import { LIGHTING } from './lighting';

/*
 * The programs that draw models: light from all around, one sun with a soft shadow and a highlight, fog. That is all that
 * our toys need, and a weak phone pays for every pixel.
 *
 * SKINNED, PICTURE and LIT switch their parts on. Each mixture is a program that a phone has to make, so what costs
 * little is a number instead.
 */

/** `placing` answers where the model stands; see `Instances` for the numbers in `model`. */
const PLACING = `
  precision highp float;
  in vec3 position;
  in mat4 model;
  #ifdef SKINNED
    ${SKINNING_GLSL}
    mat4x3 placing() { return skin(model[0].x); }
  #else
    mat4x3 placing() { return mat4x3(model); }
  #endif
`;

export const surfaceProgram = {
  vertexShader: `${PLACING} ${LIGHTING}
    uniform float foggy;
    in vec3 normal;
    in vec4 color;
    in vec2 uv;
    out vec4 vColor;
    out vec2 vUv;
    out vec3 vNormal;
    out vec3 vToEye;
    out vec3 vShaded;
    flat out float vGloss;
    out float vFog;

    void main() {
      mat4x3 place = placing();
      vec3 at = place * vec4(position, 1.);
      gl_Position = TO_SCREEN * vec4(at, 1.);
      float gloss = floor(model[3].w * .5);
      vColor = color * vec4(model[0].w, model[1].w, model[2].w, model[3].w - 2. * gloss);
      #ifdef PICTURE
        vUv = uv;
      #endif
      #ifdef LIT
        vec3 stretch = vec3(dot(place[0], place[0]), dot(place[1], place[1]), dot(place[2], place[2]));
        vNormal = normalize(mat3(place) * (normal / stretch));
        vToEye = EYE - at;
        vShaded = gloss < 128. ? (TO_SHADOWS * vec4(at + vNormal * SHADOW_LIFT, 1.)).xyz : vec3(-1.);
        vGloss = mod(gloss, 128.) * .01;
      #endif
      vFog = (gl_Position.w - FOG_START) * FOG_GROWTH * foggy;
    }`,

  fragmentShader: `precision highp float; ${LIGHTING}
    uniform float solid;
    uniform sampler2D picture;
    uniform highp sampler2DShadow shadows;
    in vec4 vColor;
    in vec2 vUv;
    in vec3 vNormal;
    in vec3 vToEye;
    in vec3 vShaded;
    flat in float vGloss;
    in float vFog;
    out vec4 seen;

    float unshaded(vec2 aside) {
      return textureLod(shadows, vec3(vShaded.xy + aside * SHADOW_SPREAD, vShaded.z), 0.);
    }

    float sunshine(float facing) {
      vec3 off = abs(vShaded - .5);
      if (facing <= 0.) return 0.;
      if (SHADOW_SPREAD == 0. || max(max(off.x, off.y), off.z) > .5) return facing;
      return facing * .25 * (unshaded(vec2(.6, .2)) + unshaded(vec2(-.2, .6)) + unshaded(vec2(-.6, -.2)) + unshaded(vec2(.2, -.6)));
    }

    // between a wide faint sheen and the small bright spot of a polished toy
    float highlight(vec3 normal) {
      float sharpness = exp2(2. + 7. * vGloss);
      float aim = max(dot(normal, normalize(normalize(vToEye) + TO_SUN)), 0.);
      return vGloss * (.01 + .005 * sharpness) * exp2(1.45 * sharpness * (aim - 1.));
    }

    // as near to sRGB as a screen can show, without a power
    vec3 forScreens(vec3 light) {
      light = min(light, 1.);
      return 1.13005 * sqrt(max(light - .00228, 0.)) - .13448 * light + .005719;
    }

    void main() {
      seen = vColor;
      #ifdef PICTURE
        seen *= texture(picture, vUv);
      #endif
      #ifdef LIT
        vec3 normal = normalize(gl_FrontFacing ? vNormal : -vNormal);
        vec3 sun = SUN * sunshine(dot(normal, TO_SUN));
        seen.rgb = seen.rgb * (mix(GROUND, SKY, normal.y * .5 + .5) + sun) + sun * highlight(normal);
      #endif
      seen = vec4(mix(forScreens(seen.rgb), FOG, clamp(vFog, 0., 1.)), max(seen.a, solid));
    }`,
};

/** Draws how far a model is from the sun. */
export const shadowProgram = {
  vertexShader: `${PLACING}
    uniform mat4 projectionMatrix;
    uniform mat4 viewMatrix;
    void main() {
      gl_Position = projectionMatrix * (viewMatrix * vec4(placing() * vec4(position, 1.), 1.));
    }`,
  fragmentShader: 'void main() {}',
};
