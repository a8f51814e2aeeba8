in vec2 fragTexCoord;
uniform sampler2D texture0;
uniform vec4 gradeR, gradeG, gradeB;      // what each colour of the picture takes from the three of the scene, and what it has in the dark
#ifdef BLOOM
uniform sampler2D bloomMap;
uniform float bloom;
#endif
out vec4 pixel;

void main()
{
    vec2 uv = fragTexCoord;
    vec4 c = vec4(texture(texture0, uv).rgb, 1.0);
#ifdef BLOOM
    c.rgb += texture(bloomMap, uv).rgb * bloom;
#endif
    vec2 v = (uv - 0.5) * vec2(1.15, 1.0);
    pixel = vec4(vec3(dot(c, gradeR), dot(c, gradeG), dot(c, gradeB)) * (1.0 - 0.40 * smoothstep(0.16, 0.75, dot(v, v) * 1.5)), 1.0);
}
