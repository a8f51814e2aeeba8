#version 330
in vec2 uv, local, pixel;
in vec4 color;
flat in vec4 shape, clip, kind, edge;
flat in vec2 end;
uniform sampler2D glyphs, image, pattern;
out vec4 result;
void main() {
    vec2 c = min(pixel - clip.xy, clip.zw - pixel);                       // the result is premultiplied
    float a = clamp(min(c.x, c.y) + 0.5, 0.0, 1.0);
    if (kind.x < 0.5)
    {
        result = vec4(color.rgb, 1.0) * (color.a * a * texture(glyphs, uv).r);
        return;
    }
    if (kind.z < 1.0) {                                                   // radial fill, clockwise from the top
        float s = local.x, e = end.x * local.y - end.y * local.x;
        a *= clamp((kind.z < 0.5 ? min(s, -e) : max(s, -e)) + 0.5, 0.0, 1.0);
    }
    vec2 q = abs(local) - shape.xy + shape.z;                             // distance to the rounded edge, negative inside
    float d = min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - shape.z;
    if (kind.x < 1.5)
    {
        result = texture(image, uv) * vec4(color.rgb, 1.0) * (color.a * a * (shape.z > 0.0 ? clamp(0.5 - d, 0.0, 1.0) : 1.0));
        return;
    }
    if (kind.x > 2.5)      // a shadow falling inwards
    {
        float i = clamp(1.0 + d / kind.y, 0.0, 1.0);
        result = vec4(color.rgb, 1.0) * (color.a * a * i * i * clamp(0.5 - d, 0.0, 1.0));
        return;
    }
    vec2 g = texture(pattern, uv).rg;                                     // 256 x 256 repeating noise: paper in red, wood in green
    vec3 f = color.rgb * (1.0 + abs(kind.w) * ((kind.w > 0.0 ? g.r : g.g) - 0.5));
    float t = clamp(0.5 - d / max(2.0 * kind.y, 1.0), 0.0, 1.0);
    a *= kind.y > 0.0 ? t * t * (3.0 - 2.0 * t) : t;                      // soft edge: a shadow
    float e = shape.w > 0.0 ? clamp(d + shape.w + 0.5, 0.0, 1.0) * edge.a : 0.0;
    result = vec4(f * color.a * (1.0 - e) + edge.rgb * e, color.a * (1.0 - e) + e) * a;
}
