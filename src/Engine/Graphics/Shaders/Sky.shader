// The sky behind all objects: a gradient from _Bottom to _Top.
queue 2490
cull none
value _Top 0.53 0.81 0.94 1
value _Bottom 0.25 0.56 0.8 1

vertex
out float height;

void main()
{
    height = uv.y;
    gl_Position = ToScreen(ToWorld(position));
}

fragment
in float height;

void main()
{
    result = vec4(mix(_Bottom.rgb, _Top.rgb, clamp(height, 0.0, 1.0)), 1);
}
