// Shared by every surface: one sun with soft shadows, a sky, the bounce of the ground, and the lamp map.
#extension GL_ARB_texture_gather : enable
uniform vec3 sunDir, sunColor, skyColor, bounceColor, fogColor, eye;
uniform float level;           // the height on which the players stand: lamps light what is near the ground
uniform vec4 focus;          // xz centre and 1/size of the lamp map, w: how strong lamps are
uniform vec2 fog;            // distance where it starts and 1/length
uniform float time, wet, evening;
uniform vec3 flash;          // light added to what is drawn: a unit blinks when it is hit
uniform vec4 tint;           // rgb multiplies the paint, a is how solid it is
uniform sampler2D shadowMap, lampMap, noiseMap;

float sunlight(vec3 at)
{
    if (any(greaterThan(abs(at - 0.5), vec3(0.495, 0.495, 0.5)))) return 1.0;
    vec2 s = 1.0 / vec2(textureSize(shadowMap, 0)), t = at.xy / s - 0.5, f = fract(t), base = (floor(t) + 1.0) * s;
    vec4 z = vec4(at.z - 0.0006);
#if defined(FAST) && !defined(GROUND)
    vec4 a = step(z, textureGather(shadowMap, base));            // 2x2 texels, blended
    return mix(mix(a.w, a.z, f.x), mix(a.x, a.y, f.x), f.y);
#elif defined(FAST)
    // Two looks, a little apart: the edge is as wide as a hand and a half.
    const vec2 away = vec2(0.85, 0.6);
    vec2 u = t - away, v = t + away, g = fract(u), h = fract(v);
    vec4 a = step(z, textureGather(shadowMap, (floor(u) + 1.0) * s)), b = step(z, textureGather(shadowMap, (floor(v) + 1.0) * s));
    return 0.5 * (mix(mix(a.w, a.z, g.x), mix(a.x, a.y, g.x), g.y) + mix(mix(b.w, b.z, h.x), mix(b.x, b.y, h.x), h.y));
#else
    // 3x3 percentage-closer filter with smooth edges: 16 texels in 4 gathers.
    vec4 a = step(z, textureGather(shadowMap, base + vec2(-s.x, -s.y))), b = step(z, textureGather(shadowMap, base + vec2(s.x, -s.y)));
    vec4 c = step(z, textureGather(shadowMap, base + vec2(-s.x, s.y))), d = step(z, textureGather(shadowMap, base + s));
    vec4 row = vec4(1.0 - f.x, 1.0, 1.0, f.x);
    return (dot(row, vec4(a.wz, b.wz)) * (1.0 - f.y) + dot(row, vec4(a.xy, b.xy)) + dot(row, vec4(c.wz, d.wz)) + dot(row, vec4(c.xy, d.xy)) * f.y) / 9.0;
#endif
}

#ifdef LAMPS
// Lamps are soft discs painted from above into a small map; its slope tells where the light comes from. They are painted at half their strength,
// and where several come together they stop at full light: each channel by itself would turn amber into pink and green.
vec3 lamps(vec3 p, vec3 n)
{
    vec2 uv = (p.xz - focus.xy) * focus.z + 0.5;
#ifdef FAST
    vec3 here = textureLod(lampMap, uv, 0.0).rgb * 2.0;
    float facing = 0.85;
#else
    vec3 here = texture(lampMap, uv).rgb * 2.0;
    vec2 slope = vec2(texture(lampMap, uv + vec2(0.008, 0.0)).g, texture(lampMap, uv + vec2(0.0, 0.008)).g) - texture(lampMap, uv).g;
    float facing = clamp(0.75 + dot(n.xz, slope) * 32.0, 0.25, 1.6);
#endif
    here /= max(1.0, 1.12 * max(here.r, max(here.g, here.b)));
    return here * here * facing * focus.w * clamp(1.45 - abs(p.y - level) * 0.36, 0.06, 1.0);
}

// Adds lamps to a light. Eyes get used to them: where it is amber, the blue of the night fades, or both together would be pink.
vec3 lit(vec3 light, vec3 paint, vec3 p, vec3 n)
{
    vec3 lamp = lamps(p, n);
    return light * (1.0 - vec3(0.0, 0.12, 0.65) * clamp(lamp.r - lamp.b, 0.0, 1.0)) + paint * lamp;
}
#else
#define lit(light, paint, p, n) (light)
#endif

// What comes from all sides, and what the sun adds where nothing is in its way.
vec3 ambient(vec3 n) { return mix(bounceColor, skyColor, n.y * 0.5 + 0.5); }
vec3 direct(vec3 n) { return sunColor * smoothstep(-0.15, 0.95, dot(n, sunDir)); }

float haze(vec3 p)
{
    float far = clamp((distance(p, eye) - fog.x) * fog.y, 0.0, 0.85);
    return far * far;
}

// To the colours of the screen.
vec3 finish(vec3 light)
{
    return sqrt(light / (1.0 + max(light - 0.6, 0.0) * 0.55));   // rolls highlights off softly
}

// How a model answers the light: worked out for each pixel, or for each corner on slow machines. Shadows and lamps follow for each pixel in
// any case: a corner that reads a texture makes a software renderer wait before every draw call.
struct Look { vec3 shaded, sunny, paint; };      // seen in the shade, added by the sun, and what lamps shine on

Look look(vec3 colour, vec3 n, vec3 p, float glow)
{
    if (glow > 1.5)      // a window
    {
        colour = mix(vec3(0.44, 0.60, 0.68) + 0.16 * n.y, colour, evening);
        glow = evening;
    }
    float rim = 1.0 - max(dot(n, normalize(eye - p)), 0.0), glowing = glow * (0.35 + 0.65 * min(focus.w, 1.0)), far = haze(p);
    vec3 paint = colour * colour * (1.0 - glowing);              // palette colours are display values; squared they are light
    vec3 shine = (skyColor + sunColor * 0.25) * rim * rim * rim * 0.55;
    vec3 shaded = paint * ambient(n) + colour * mix(shine, vec3(1.7), glowing) + flash;
    return Look(mix(shaded, fogColor * fogColor, far), paint * direct(n) * (1.0 - far), paint * (1.0 - far));
}
