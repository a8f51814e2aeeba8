in vec3 vertexPosition, vertexNormal;
in vec2 vertexTexCoord;      // x: wind sway, y: glow
in vec4 vertexColor;
#ifdef INSTANCED
in mat4 instanceTransform;
#ifdef WIND
uniform vec4 bender;         // who walks through the grass, and how far that reaches
#endif
#elif defined(FIGURE)
uniform mat4 bones[9];       // for figures x is the bone, plus 16 times a second one, plus the share of that one behind the point
#else
uniform mat4 matModel;
#endif
uniform mat4 mvp, sunMatrix;
uniform vec3 aside;          // xy: in the picture, whose half is 1; z: metres towards the eye, where that is all the same to the picture
out vec3 position, normal, shadowAt;
out vec4 colour;
out float glow;
#ifdef FAST
out vec3 shaded, sunny, paint;
out float far;
#endif

void main()
{
    colour = vertexColor;
    colour.rgb *= tint.rgb;
#ifdef INSTANCED
    mat4 place = instanceTransform;
    colour.rgb *= vec3(place[0].w, place[1].w, place[2].w);      // the row a placement does not need carries a tint
    place[0].w = place[1].w = place[2].w = 0.0;
    vec4 world = place * vec4(vertexPosition, 1.0);
#ifdef WIND
    world.xz += vertexTexCoord.x * sin(time * 1.7 + world.x * 0.9 + place[3].z * 0.4) * vec2(0.10, 0.05);
    vec3 away = world.xyz - bender.xyz;
    float pressed = vertexTexCoord.x * (1.0 - smoothstep(0.0, max(bender.w, 0.001), length(away)));
    world.xyz += pressed * vec3(normalize(away.xz + 0.001) * 0.5, -0.28).xzy;
#endif
    gl_Position = mvp * world;
#else
#ifdef FIGURE
    int pair = int(vertexTexCoord.x);
    float share = fract(vertexTexCoord.x);
    mat4 place = bones[pair % 16] * (1.0 - share) + bones[pair / 16] * share;
    vec4 world = place * vec4(vertexPosition, 1.0);
    gl_Position = mvp * world;
#else
    mat4 place = matModel;
    vec4 world = place * vec4(vertexPosition, 1.0);
    gl_Position = mvp * vec4(vertexPosition, 1.0);
#endif
#endif
    gl_Position.xy += aside.xy * gl_Position.w;
    gl_Position.z -= aside.z / gl_Position.w;
    position = world.xyz;
    normal = normalize(mat3(place) * vertexNormal);
    shadowAt = (sunMatrix * vec4(position + normal * 0.05, 1.0)).xyz * 0.5 + 0.5;
    glow = vertexTexCoord.y;
#if defined(FAST) && defined(GROUND)
    shaded = ambient(normal);
    sunny = direct(normal);
    far = haze(position);
#elif defined(FAST)
    Look seen = look(colour.rgb, normal, position, glow);
    shaded = seen.shaded;
    sunny = seen.sunny;
    paint = seen.paint;
#endif
}
