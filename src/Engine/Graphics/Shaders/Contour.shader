// Outlines a figure in its team's colour. Draws an enlarged copy _Back units behind the figure, so that only its edge is visible.
shell
queue 2480
perCopy _TeamColor 0.25 0.5 0.79 1
value _Breadth 0.15
value _Back 2.2

vertex
flat out vec3 tint;

void main()
{
    vec3 worldPosition = ToWorld(position) + NormalToWorld(normal) * (length(normal) * _Breadth.x);
    worldPosition += normalize(worldPosition - _CameraPosition.xyz) * _Back.x;
    tint = _TeamColor.rgb;
    gl_Position = ToScreen(worldPosition);
}

fragment
flat in vec3 tint;

void main()
{
    result = vec4(tint, 1);
}
