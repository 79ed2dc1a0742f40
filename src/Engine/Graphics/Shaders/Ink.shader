// The dark outline of a hero or monster outside of battles, with the same width at any distance. Draws the back faces of the model again, slightly
// larger. _Breadth is the outline's width, and _Back its distance behind the model, both relative to half the visible height.
// With "shell", normals are longer at the model's edges, so that the outline has the same width there.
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
    vec3 worldPosition = ToWorld(position);
    // Half the height of the visible area at this distance.
    float halfHeight = ToScreen(worldPosition).w / length(vec3(_ViewProjection[0][1], _ViewProjection[1][1], _ViewProjection[2][1]));
    worldPosition += NormalToWorld(normal) * (length(normal) * _Breadth.x * halfHeight);
    // Direction away from the camera. An orthographic camera has only one direction.
    bool isOrthographic = _ViewProjection[0][3] == 0.0 && _ViewProjection[1][3] == 0.0 && _ViewProjection[2][3] == 0.0;
    vec3 away = isOrthographic ? vec3(_ViewProjection[0][2], _ViewProjection[1][2], _ViewProjection[2][2]) : worldPosition - _CameraPosition.xyz;
    worldPosition += normalize(away) * (_Back.x * halfHeight);
    ink = _Color.rgb;
    gl_Position = ToScreen(worldPosition);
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
