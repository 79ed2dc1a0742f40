// A line around a figure: the figure once more, a little larger and a little farther away, so that it covers whoever stands behind.
shell
queue 2480
each _TeamColor 0.25 0.5 0.79 1
value _Breadth 0.15
value _Back 2.2

vertex
flat out vec3 tint;

void main()
{
    vec3 place = ToWorld(position) + NormalToWorld(normal) * (length(normal) * _Breadth.x);
    place += normalize(place - _CameraPosition.xyz) * _Back.x;
    tint = _TeamColor.rgb;
    gl_Position = _ViewProjection * vec4(place, 1);
}

fragment
flat in vec3 tint;

void main()
{
    result = vec4(tint, 1);
}
