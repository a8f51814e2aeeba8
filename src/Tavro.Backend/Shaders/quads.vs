layout(location=0) in vec2 corner;
layout(location=1) in vec4 aPos;      // centre, half width axis
layout(location=2) in vec4 aShape;    // half height axis, radius, border
layout(location=3) in vec4 aUv;
layout(location=4) in vec4 aClip;
layout(location=5) in vec4 aKind;     // kind, soft, fill, grain
layout(location=6) in vec4 aTop;
layout(location=7) in vec4 aBottom;
layout(location=8) in vec4 aEdge;
uniform vec2 view;
out vec2 uv, local, pixel;
out vec4 color;
flat out vec4 shape, clip, kind, edge;
flat out vec2 end;
void main() {
    vec2 size = vec2(length(aPos.zw), length(aShape.xy));                 // corner is -1..1
#if defined(SHAPE) || defined(TURN) || defined(GRAIN) || defined(SHADOW)
    vec2 k = corner * (size + aKind.y + 1.0) / max(size, vec2(0.001));    // soft edges need room
#else
    vec2 k = corner;
#endif
    pixel = aPos.xy + aPos.zw * k.x + aShape.xy * k.y;
    if (aPos.w == 0.0 && aShape.x == 0.0) {                               // upright: what is cut off is not even looked at
        pixel = clamp(pixel, aClip.xy - 1.0, aClip.zw + 1.0);
        k = (pixel - aPos.xy) / vec2(aPos.z, aShape.y);
    }
    local = k * size;                                                     // place from the centre, unturned
    uv = aKind.x >= 2.0 ? (local + size) / 256.0 + fract(aUv.xy * 0.0137) : mix(aUv.xy, aUv.zw, k * 0.5 + 0.5);
    color = mix(aTop, aBottom, clamp(k.y * 0.5 + 0.5, 0.0, 1.0));
    shape = vec4(size, min(aShape.z, min(size.x, size.y)), aShape.w);
    end = vec2(sin(aKind.z * 6.2831853), -cos(aKind.z * 6.2831853));
    gl_Position = vec4(pixel.x / view.x * 2.0 - 1.0, 1.0 - pixel.y / view.y * 2.0, 0.0, 1.0);
    clip = aClip;
    kind = aKind;
    edge = aEdge;
}
