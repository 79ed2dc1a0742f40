// Small waves on the open sea: scattered arcs that appear, drift and vanish. The mesh has a rectangle for each arc, with uv from -1,-1 in one corner
// to 1,1 in the opposite one. _Coast is the radius of the island in the middle, a rounded square; 0 for none. Near the island there are no arcs,
// since other shaders draw foam there. _WMBGLerp is the darkness of the sea, from 0 to 1: the darker, the fainter the arcs.
queue 2590
blend
value _Color 0.72 0.92 0.98 0.8
value _Coast 0
value _WMBGLerp 0

vertex
out vec2 at;
flat out vec2 arc; // how far its ends bend back, and its thickness

const vec2 cellSize = vec2(15, 11);

float Random(vec2 cell)
{
    return fract(sin(dot(cell, vec2(12.99, 78.23))) * 4375.85);
}

void main()
{
    // The mesh may follow the camera, but the waves keep their positions and only drift with the wind.
    vec3 origin = ToWorld(vec3(0));
    vec3 aside = ToWorld(vec3(1, 0, 0)) - origin;
    vec3 ahead = ToWorld(vec3(0, 0, 1)) - origin;
    vec2 shift = vec2(dot(origin, aside), dot(origin, ahead)) / dot(aside, aside) + vec2(_Time.x * 0.6, 0);
    vec2 cell = floor((position.xz - uv * cellSize * 0.5 + shift) / cellSize);
    float chance = Random(cell);
    vec2 middle = (cell + 0.5 + (vec2(chance, fract(chance * 7.0)) - 0.5) * 0.5) * cellSize - shift;

    vec2 offset = (middle.x * aside + middle.y * ahead).xz;
    float distanceToMiddle = sqrt(length(offset * offset)); // equal along the whole coast of the island
    float life = sin((_Time.x * 0.11 + chance * 5.0) * 6.2832);
    float halfWidth = chance > 0.3 && life > 0.0 && distanceToMiddle > _Coast.x * 1.05 + 15.0 * sign(_Coast.x) ? 1.8 + 2.2 * chance : 0.0;
    arc = vec2(halfWidth * 0.32, 0.36 * smoothstep(0.0, 0.8, life));
    at = vec2(uv.x, uv.y > 0.0 ? arc.y + 0.08 : -arc.x - 0.08);
    gl_Position = ToScreen(ToWorld(vec3(middle.x + uv.x * halfWidth, position.y, middle.y + at.y)));
}

fragment
in vec2 at;
flat in vec2 arc;

void main()
{
    float bend = at.x * at.x;
    float thick = arc.y * (1.0 - bend);
    float opacity = (1.0 - smoothstep(thick - 0.08, thick + 0.08, abs(at.y + bend * arc.x))) * smoothstep(0.0, 0.06, thick);
    opacity *= _Color.a * (1.0 - 0.85 * _WMBGLerp.x);
    result = vec4(_Color.rgb * opacity, opacity);
}
