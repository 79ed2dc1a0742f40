// Small waves on the open sea: scattered arcs that appear, drift and vanish. The mesh is the shape "Crests" of the models. Only the arcs are
// drawn, not the water between them, because without a graphics card each pixel costs time. _Coast is the radius of the island in the middle,
// a rounded square. Near the island there are no arcs, since other shaders draw foam there. _WMBGLerp is the darkness of the sea, from 0 to 1,
// in which the arcs fade.
queue 2590
blend
value _Color 0.72 0.92 0.98 0.8
value _Coast 0
value _WMBGLerp 0

vertex
out vec2 at;
flat out vec2 arc; // how far its ends bend back, and its thickness

const vec2 cell = vec2(15, 11);

float Spot(vec2 place)
{
    return fract(sin(dot(place, vec2(12.99, 78.23))) * 4375.85);
}

void main()
{
    // The mesh may follow the camera, but the waves keep their positions and only drift with the wind.
    vec3 origin = ToWorld(vec3(0));
    vec3 aside = ToWorld(vec3(1, 0, 0)) - origin;
    vec3 ahead = ToWorld(vec3(0, 0, 1)) - origin;
    vec2 shift = vec2(dot(origin, aside), dot(origin, ahead)) / dot(aside, aside) + vec2(_Time.x * 0.6, 0);
    vec2 place = floor((position.xz - uv * cell * 0.5 + shift) / cell);
    float chance = Spot(place);
    vec2 middle = (place + 0.5 + (vec2(chance, fract(chance * 7.0)) - 0.5) * 0.5) * cell - shift;

    vec2 way = (middle.x * aside + middle.y * ahead).xz;
    float away = sqrt(length(way * way));
    float life = sin((_Time.x * 0.11 + chance * 5.0) * 6.2832);
    float wide = chance > 0.3 && life > 0.0 && away > _Coast.x * 1.05 + 15.0 * sign(_Coast.x) ? 1.8 + 2.2 * chance : 0.0;
    arc = vec2(wide * 0.32, 0.36 * smoothstep(0.0, 0.8, life));
    at = vec2(uv.x, uv.y > 0.0 ? arc.y + 0.08 : -arc.x - 0.08);
    gl_Position = ToScreen(ToWorld(vec3(middle.x + uv.x * wide, position.y, middle.y + at.y)));
}

fragment
in vec2 at;
flat in vec2 arc;

void main()
{
    float bend = at.x * at.x;
    float thick = arc.y * (1.0 - bend);
    float covers = (1.0 - smoothstep(thick - 0.08, thick + 0.08, abs(at.y + bend * arc.x))) * smoothstep(0.0, 0.06, thick) * _Color.a * (1.0 - 0.85 * _WMBGLerp.x);
    result = vec4(_Color.rgb * covers, covers);
}
