// A flag in the wind, with the colours of the shader Lit. Its mesh extends from the pole along the x axis. Far from the pole, it swings more.
perCopy _Color 1 1 1 1
perCopy _TeamColor 0.25 0.5 0.79 1
cull none

vertex
out vec3 litColor;

void main()
{
    // row0.w and row2.w are the position in the world. Flags at different positions don't swing alike.
    float phase = _Time.x * 5.5 - position.x * 4.0 + row0.w + row2.w;
    vec3 moved = position + vec3(0, 0.05 * sin(phase * 0.7), 0.24 * sin(phase)) * position.x;
    vec3 surface = mix(_TeamColor.rgb, color.rgb, color.a) * _Color.rgb;
    litColor = surface * (0.95 + 0.15 * cos(phase) * min(position.x * 2.0, 1.0));
    gl_Position = ToScreen(ToWorld(moved));
}

fragment
in vec3 litColor;

void main()
{
    result = vec4(litColor, 1);
}
