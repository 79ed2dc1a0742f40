// The shallows around a player's island. The mesh is the shape "Sea" of the models, with reach="13"; uv.x is the distance from the coast, uv.y
// the angle. Draws two flat tones with a wavy edge, a white line along the coast, and rings of foam that move away from it. Farther out, Crests
// draws the waves.
queue 2600
blend
value _FoamColor 1 1 1 0.95
each _TeamColor 1 1 1 1

vertex
out vec3 tint;
out vec2 way;  // distance from the coast, and how far the edge of the shallows swings there
out vec3 foam; // widths of the line along the coast and of the two rings

const float turn = 6.2831853;

float Width(float gone, float shift)
{
    float broken = 0.5 * sin(uv.y * 11.0 + shift * 3.0) + 0.5 * sin(uv.y * 17.0 - shift);
    return (0.62 - 0.35 * gone) * smoothstep(-0.45, 0.35, broken - gone * 0.6);
}

void main()
{
    tint = color.rgb * _TeamColor.rgb;
    way = vec2(uv.x, 0.8 * sin(uv.y * 13.0 + _Time.x * 0.7) + 0.5 * sin(uv.y * 22.0 - _Time.x * 0.5));
    float time = _Time.x * 0.11;
    foam = vec3(0.85 + 0.3 * sin(uv.y * 19.0 + _Time.x), Width(fract(time), 1.0), Width(fract(time + 0.5), 4.0));
    gl_Position = ToScreen(ToWorld(position));
}

fragment
in vec3 tint;
in vec2 way;
in vec3 foam;

float Ring(float gone, float width)
{
    return (1.0 - smoothstep(width * 0.6, width + 0.1, abs(way.x - 1.4 - 8.5 * gone))) * step(0.05, width) * (1.0 - gone);
}

void main()
{
    float time = _Time.x * 0.11;
    float water = (1.0 - smoothstep(4.7, 5.1, way.x + way.y)) * 0.5 + (1.0 - smoothstep(10.2, 10.9, way.x - way.y)) * 0.42;
    float white = max(1.0 - smoothstep(foam.x, foam.x + 0.2, way.x), max(Ring(fract(time), foam.y), Ring(fract(time + 0.5), foam.z)) * 0.85) * _FoamColor.a;
    float covers = mix(water, 1.0, white);
    result = vec4(mix(tint, _FoamColor.rgb, white) * covers, covers);
}
