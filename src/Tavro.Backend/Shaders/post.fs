#version 330
in vec2 fragTexCoord;
uniform sampler2D texture0, bloomMap;
uniform vec3 lift, gain;     // colour grade: shadows and highlights
uniform float bloom, saturation, exposure;
out vec4 pixel;

void main()
{
    vec2 uv = fragTexCoord;
    vec3 c = texture(texture0, uv).rgb;
    c += texture(bloomMap, uv).rgb * bloom;
    c = mix(vec3(dot(c, vec3(0.3, 0.59, 0.11))), c, saturation);
    c = c * gain + lift * (1.0 - c);
    vec2 v = (uv - 0.5) * vec2(1.15, 1.0);
    c *= 1.0 - 0.40 * smoothstep(0.16, 0.75, dot(v, v) * 1.5);
    pixel = vec4(c * exposure, 1.0);
}
