// A ribbon through points, with one quad from each point to the next. A quad has these values instead of a transform:
// row0: the start, and the width there. row1: the end, and the width there.
// row2: the point before the start, and the colour at the start. perCopy0: the point after the end, and the colour at the end.
// perCopy1: the distances of start and end along the ribbon, and their opacities.
// _Dash: length of a dash with its gap, the visible share of this length, and speed in units per second.
// _Lies: direction that the ribbon faces; zero to face the camera.
queue transparent
blend
cull none
value _Color 1 1 1 1
value _Dash 0 0.5 0
value _Lies 0 0 0
value _Glow 0

vertex
out vec4 tint;
out float ribbonDistance;

vec3 Unpack(float color)
{
    return vec3(mod(color, 256.0), mod(floor(color / 256.0), 256.0), floor(color / 65536.0)) / 255.0;
}

// Returns the direction from one point to another, or the last parameter if they are equal.
vec3 Direction(vec3 from, vec3 to, vec3 otherwise)
{
    vec3 between = to - from;
    return dot(between, between) < 1e-8 ? otherwise : normalize(between);
}

void main()
{
    bool isEnd = uv.y > 0.5;
    vec3 here = isEnd ? row1.xyz : row0.xyz;
    vec3 direction = Direction(row0.xyz, row1.xyz, vec3(1, 0, 0));
    vec3 neighbourDirection = isEnd ? Direction(row1.xyz, perCopy0.xyz, direction) : Direction(row2.xyz, row0.xyz, direction);
    vec3 facing = dot(_Lies.xyz, _Lies.xyz) > 0.0 ? _Lies.xyz : _CameraPosition.xyz - here;
    // The mean direction of this quad and its neighbour. Their common edge is at a right angle to this direction, so that there is no gap.
    vec3 meanDirection = Direction(-direction, neighbourDirection, direction);
    vec3 side = Direction(vec3(0), cross(meanDirection, facing), vec3(0));
    vec3 straightSide = Direction(vec3(0), cross(direction, facing), side);
    float width = (isEnd ? row1.w : row0.w) / max(dot(side, straightSide), 0.5);
    tint = vec4(Unpack(isEnd ? perCopy0.w : row2.w), isEnd ? perCopy1.w : perCopy1.z) * _Color;
    vec3 aside = side * (width * (uv.x - 0.5));
    ribbonDistance = (isEnd ? perCopy1.y : perCopy1.x) + dot(aside, direction);
    gl_Position = ToScreen(here + aside);
}

fragment
in vec4 tint;
in float ribbonDistance;

void main()
{
    float opacity = tint.a;
    if (_Dash.x > 0.0)
    {
        opacity *= step(fract((ribbonDistance - _Time.x * _Dash.z) / _Dash.x), _Dash.y);
    }
    result = vec4(tint.rgb * opacity, opacity * (1.0 - _Glow.x));
}
