// The ink outline of a figure in front of the interface or on a stage. Draws the back faces of the figure again, slightly larger. The outline
// has the same width at any distance.
shell
queue 2480
cull none
value _Color 0.106 0.137 0.239 1
value _Breadth 0.0075
value _Back 0.004

vertex
flat out vec3 ink;

void main()
{
    vec3 place = ToWorld(position);
    // Half the height of the visible area at this distance.
    float seen = ToScreen(place).w / length(vec3(_ViewProjection[0][1], _ViewProjection[1][1], _ViewProjection[2][1]));
    place += NormalToWorld(normal) * (length(normal) * _Breadth.x * seen);
    // Direction away from the camera. An orthographic camera has only one direction.
    bool isFlat = _ViewProjection[0][3] == 0.0 && _ViewProjection[1][3] == 0.0 && _ViewProjection[2][3] == 0.0;
    vec3 away = isFlat ? vec3(_ViewProjection[0][2], _ViewProjection[1][2], _ViewProjection[2][2]) : place - _CameraPosition.xyz;
    place += normalize(away) * (_Back.x * seen);
    ink = _Color.rgb;
    gl_Position = ToScreen(place);
}

fragment
flat in vec3 ink;

void main()
{
    if (gl_FrontFacing)
    {
        discard; // front faces would cover parts of the figure that are seen at a slant
    }
    result = vec4(ink, 1);
}
