// Fog over unexplored ground, which drifts and has a ragged edge. The texture contains two pictures of the explored ground, and _BlendFactor
// changes from the old one (0) to the new one (1).
// Red (old) and blue (new): explored ground near the camera, which has no fog.
// Green (old) and alpha (new): all explored ground, which has a thin fog where the camera isn't near.
queue 3500
blend
cull none
depth none
texture _MainTex
value _BlendFactor 1

vertex
out vec2 texturePosition;
out vec2 groundPosition;

void main()
{
    vec3 world = ToWorld(position);
    texturePosition = uv;
    groundPosition = world.xz;
    gl_Position = ToScreen(world);
}

fragment
in vec2 texturePosition;
in vec2 groundPosition;

float Wisp(vec2 point)
{
    return sin(point.x + 1.7 * sin(point.y * 0.7)) * sin(point.y + 1.3 * sin(point.x * 0.6));
}

void main()
{
    vec4 pictures = texture(_MainTex, texturePosition);
    vec2 explored = mix(pictures.rg, pictures.ba, _BlendFactor.x); // near the camera, and anywhere
    vec2 drift = groundPosition * 0.006 + vec2(_Time.x * 0.09, _Time.x * -0.05);
    float wisps = Wisp(drift) * 0.5 + Wisp(drift * 2.3 + 4.0) * 0.3;
    float thick = 1.0 - max(explored.x, explored.y * 0.6);
    float opacity = smoothstep(0.3, 0.75, thick + wisps * 0.22 * (1.0 - abs(thick * 2.0 - 1.0))) * 0.96;
    result = vec4(mix(vec3(0.72, 0.83, 0.92), vec3(0.93, 0.97, 1), 0.5 + 0.5 * wisps) * opacity, opacity);
}
