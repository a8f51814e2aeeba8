in vec3 position, normal, shadowAt;
in vec4 colour;
in float glow;
#ifdef FAST
in vec3 lit;
#endif
out vec4 pixel;

// What fades is drawn like a net with ever wider holes, so that nothing need be sorted.
const float holes[16] = float[](0.0, 8.0, 2.0, 10.0, 12.0, 4.0, 14.0, 6.0, 3.0, 11.0, 1.0, 9.0, 15.0, 7.0, 13.0, 5.0);

void main()
{
    if (tint.a < 1.0 && tint.a * 16.0 <= holes[int(gl_FragCoord.x) % 4 + int(gl_FragCoord.y) % 4 * 4]) discard;
#ifdef FAST
    pixel = vec4(lit, 1.0);
#else
    pixel = vec4(model(colour.rgb, normalize(normal), position, shadowAt, glow), 1.0);
#endif
}
