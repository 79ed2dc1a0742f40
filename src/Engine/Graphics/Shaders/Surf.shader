// The shallows around a player's island. The mesh is the shape "Sea" of the models, with reach="13"; uv.x is the distance from the coast, uv.y
// the angle. Draws two flat tones with a wavy edge, a white line along the coast, and rings of foam that move away from it. Farther out, Crests
// draws the waves.
queue 2600
blend
value _FoamColor 1 1 1 0.95
perCopy _TeamColor 1 1 1 1

vertex
out vec3 tint;
out float coastDistance;
out float swing; // how far the edge of the shallows swings
out vec3 foam;   // widths of the line along the coast and of the two rings

float Width(float progress, float phase)
{
    float broken = 0.5 * sin(uv.y * 11.0 + phase * 3.0) + 0.5 * sin(uv.y * 17.0 - phase);
    return (0.62 - 0.35 * progress) * smoothstep(-0.45, 0.35, broken - progress * 0.6);
}

void main()
{
    tint = color.rgb * _TeamColor.rgb;
    coastDistance = uv.x;
    swing = 0.8 * sin(uv.y * 13.0 + _Time.x * 0.7) + 0.5 * sin(uv.y * 22.0 - _Time.x * 0.5);
    float time = _Time.x * 0.11;
    foam = vec3(0.85 + 0.3 * sin(uv.y * 19.0 + _Time.x), Width(fract(time), 1.0), Width(fract(time + 0.5), 4.0));
    gl_Position = ToScreen(ToWorld(position));
}

fragment
in vec3 tint;
in float coastDistance;
in float swing;
in vec3 foam;

float Ring(float progress, float width)
{
    float ringDistance = abs(coastDistance - 1.4 - 8.5 * progress);
    return (1.0 - smoothstep(width * 0.6, width + 0.1, ringDistance)) * step(0.05, width) * (1.0 - progress);
}

void main()
{
    float time = _Time.x * 0.11;
    float innerShallows = 1.0 - smoothstep(4.7, 5.1, coastDistance + swing);
    float outerShallows = 1.0 - smoothstep(10.2, 10.9, coastDistance - swing);
    float water = innerShallows * 0.5 + outerShallows * 0.42;
    float line = 1.0 - smoothstep(foam.x, foam.x + 0.2, coastDistance);
    float rings = max(Ring(fract(time), foam.y), Ring(fract(time + 0.5), foam.z));
    float white = max(line, rings * 0.85) * _FoamColor.a;
    float opacity = mix(water, 1.0, white);
    result = vec4(mix(tint, _FoamColor.rgb, white) * opacity, opacity);
}
