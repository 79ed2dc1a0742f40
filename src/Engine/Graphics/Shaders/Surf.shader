// The sea around a home, for the mesh of a Sea as Water has it: uv.x is the way from the coast, uv.y the angle. Two flat tones of
// shallows with a wavy edge, a white line along the coast, rings of foam that leave it, and small crests farther out.
queue 2600
blend
value _FoamColor 1 1 1 0.95
value _Crest 0.72 0.92 0.98 0.8

vertex
out vec4 tint;
out vec2 way;   // from the coast, and how far the edge of the shallows swings there
out vec3 foam;  // how wide the line along the coast and the two rings are
out vec2 place; // aside and ahead of the home's camera

const float turn = 6.2831853;

float Width(float gone, float shift)
{
    float broken = 0.5 * sin(uv.y * 11.0 + shift * 3.0) + 0.5 * sin(uv.y * 17.0 - shift);
    return (0.62 - 0.35 * gone) * smoothstep(-0.45, 0.35, broken - gone * 0.6);
}

void main()
{
    tint = color;
    way = vec2(uv.x, 0.8 * sin(uv.y * 13.0 + _Time.x * 0.7) + 0.5 * sin(uv.y * 22.0 - _Time.x * 0.5));
    float time = _Time.x * 0.11;
    foam = vec3(0.85 + 0.3 * sin(uv.y * 19.0 + _Time.x), Width(fract(time), 1.0), Width(fract(time + 0.5), 4.0));
    vec3 world = ToWorld(position);
    place = vec2(world.x - world.z, world.x + world.z) * 0.7071;
    gl_Position = _ViewProjection * vec4(world, 1);
}

fragment
in vec4 tint;
in vec2 way;
in vec3 foam;
in vec2 place;

float Ring(float gone, float width)
{
    return (1.0 - smoothstep(width * 0.6, width + 0.1, abs(way.x - 1.4 - 8.5 * gone))) * step(0.05, width) * (1.0 - gone);
}

float Spot(vec2 cell)
{
    return fract(sin(dot(cell, vec2(12.99, 78.23))) * 4375.85);
}

// An arc here and there that comes, wanders and goes.
float Crest()
{
    vec2 at = (place + vec2(_Time.x * 0.6, 0)) / vec2(15, 11);
    vec2 cell = floor(at);
    float chance = Spot(cell);
    vec2 off = (at - cell - 0.5 - (vec2(chance, fract(chance * 7.0)) - 0.5) * 0.5) * vec2(15, 11);
    float wide = 1.8 + 2.2 * chance;
    float along = off.x / wide;
    float life = sin((_Time.x * 0.11 + chance * 5.0) * 6.2832);
    float thick = 0.36 * (1.0 - along * along) * smoothstep(0.0, 0.8, life);
    return step(abs(along), 1.0) * step(0.3, chance) * (1.0 - smoothstep(thick - 0.08, thick + 0.08, abs(off.y + along * along * wide * 0.32))) * smoothstep(0.0, 0.06, thick);
}

void main()
{
    float time = _Time.x * 0.11;
    float white;
    float water = 0.0;
    if (way.x < 14.0)
    {
        water = tint.a * ((1.0 - smoothstep(4.7, 5.1, way.x + way.y)) * 0.5 + (1.0 - smoothstep(10.2, 10.9, way.x - way.y)) * 0.42);
        white = max(1.0 - smoothstep(foam.x, foam.x + 0.2, way.x), max(Ring(fract(time), foam.y), Ring(fract(time + 0.5), foam.z)) * 0.85) * _FoamColor.a;
    }
    else
    {
        white = Crest() * _Crest.a;
    }
    float covers = mix(water, 1.0, white);
    result = vec4(mix(tint.rgb, way.x < 14.0 ? _FoamColor.rgb : _Crest.rgb, white) * covers, covers);
}
