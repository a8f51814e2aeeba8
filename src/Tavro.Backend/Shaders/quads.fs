in vec2 uv, local, pixel;
in vec4 color;
flat in vec4 shape, clip, kind, edge;
flat in vec2 end;
uniform sampler2D glyphs, image, pattern;
out vec4 result;

// Distance to the rounded edge, negative inside.
float rounded()
{
    vec2 q = abs(local) - shape.xy + shape.z;
    return min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - shape.z;
}

// There is a program for each kind, so that no pixel works out what another kind needs. The result is premultiplied.
void main()
{
    vec2 c = min(pixel - clip.xy, clip.zw - pixel);
    float a = color.a * clamp(min(c.x, c.y) + 0.5, 0.0, 1.0), turn = 1.0;
#if defined(IMAGE) || defined(TURN)
    if (kind.z < 1.0) {                                                   // radial fill, clockwise from the top
        float s = local.x, e = end.x * local.y - end.y * local.x;
        turn = clamp((kind.z < 0.5 ? min(s, -e) : max(s, -e)) + 0.5, 0.0, 1.0);
    }
#endif
#if defined(GLYPH)
    result = vec4(color.rgb, 1.0) * (a * texture(glyphs, uv).r);
#elif defined(PLAIN)
    result = vec4(color.rgb, 1.0) * a;
#elif defined(IMAGE)
    result = texture(image, uv) * vec4(color.rgb, 1.0) * (a * turn * (shape.z > 0.0 ? clamp(0.5 - rounded(), 0.0, 1.0) : 1.0));
#elif defined(INNER)                                                      // a shadow falling inwards
    float d = rounded(), i = clamp(1.0 + d / kind.y, 0.0, 1.0);
    result = vec4(color.rgb, 1.0) * (a * i * i * clamp(0.5 - d, 0.0, 1.0));
#elif defined(SHADOW)
    float t = clamp(0.5 - rounded() / max(2.0 * kind.y, 1.0), 0.0, 1.0);
    result = vec4(color.rgb, 1.0) * (a * t * t * (3.0 - 2.0 * t));
#else
    vec3 f = color.rgb;
#ifdef GRAIN                                                              // 256 x 256 repeating noise: paper in red, wood in green
    vec2 g = texture(pattern, uv).rg;
    f *= 1.0 + abs(kind.w) * ((kind.w > 0.0 ? g.r : g.g) - 0.5);
#endif
    float d = rounded(), e = shape.w > 0.0 ? clamp(d + shape.w + 0.5, 0.0, 1.0) * edge.a : 0.0;
    float inside = clamp(min(c.x, c.y) + 0.5, 0.0, 1.0) * clamp(0.5 - d, 0.0, 1.0) * turn;
    result = vec4(f * color.a * (1.0 - e) + edge.rgb * e, color.a * (1.0 - e) + e) * inside;
#endif
}
