in vec3 position, normal, shadowAt;
in vec4 colour;
in float glow;
#ifdef FAST
in vec3 shaded, sunny, paint;
#endif
out vec4 pixel;

// What fades is drawn like a net with ever wider holes, so that nothing need be sorted.
const float net[16] = float[](0.0, 8.0, 2.0, 10.0, 12.0, 4.0, 14.0, 6.0, 3.0, 11.0, 1.0, 9.0, 15.0, 7.0, 13.0, 5.0);

#ifdef HOLES
uniform vec4 hole0, hole1;      // xy: the middle in the picture, z: 1/distance of what is behind it, w: 1/reach
uniform float lean;             // by how much of that a body is farther away for each pixel below the middle

float solid(vec4 hole)
{
    vec2 away = (gl_FragCoord.xy - hole.xy) * hole.w;
    return gl_FragCoord.w < hole.z * (1.0 + lean * min(gl_FragCoord.y - hole.y, 0.0)) ? 1.0 : smoothstep(0.3, 1.0, dot(away, away));
}
#endif

void main()
{
#ifndef SOLID      // also a net without holes costs a look for each pixel
    float there = tint.a;
#ifdef HOLES
    there *= min(solid(hole0), solid(hole1));
#endif
    if (there < 1.0 && there * 16.0 <= net[int(gl_FragCoord.x) % 4 + int(gl_FragCoord.y) % 4 * 4]) discard;
#endif
#ifdef OUTLINE
    pixel = vec4(tint.rgb, 1.0);
#else
    vec3 n = normalize(normal);
#ifdef FAST
    Look seen = Look(shaded, sunny, paint);
#else
    Look seen = look(colour.rgb, n, position, glow);
#endif
    pixel = vec4(finish(lit(seen.shaded + seen.sunny * sunlight(shadowAt), seen.paint, position, n)), 1.0);
#endif
}
