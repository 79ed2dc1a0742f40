// A flag in the wind, coloured like Lit. Its mesh extends from the pole along the x axis, and swings more the farther it is from the pole.
each _Color 1 1 1 1
each _TeamColor 0.25 0.5 0.79 1
cull none

vertex
out vec3 shade;

void main()
{
    float phase = _Time.x * 5.5 - position.x * 4.0 + row0.w + row2.w;
    vec3 there = position + vec3(0, 0.05 * sin(phase * 0.7), 0.24 * sin(phase)) * position.x;
    vec3 surface = mix(_TeamColor.rgb, color.rgb, color.a) * _Color.rgb;
    shade = surface * (0.95 + 0.15 * cos(phase) * min(position.x * 2.0, 1.0));
    gl_Position = ToScreen(ToWorld(there));
}

fragment
in vec3 shade;

void main()
{
    result = vec4(shade, 1);
}
