// Shows heroes and monsters behind buildings, as stripes in their team's colour. Drawn after the buildings, but before the heroes and monsters
// themselves, who cover the stripes where no building hides them.
flat
queue 2440
depth none
perCopy _TeamColor 0.25 0.5 0.79 1

vertex
flat out vec3 tint;

void main()
{
    tint = _TeamColor.rgb;
    gl_Position = ToScreen(ToWorld(position));
}

fragment
flat in vec3 tint;

void main()
{
    if (fract((gl_FragCoord.x + gl_FragCoord.y) / 5.0) > 0.6)
    {
        discard;
    }
    result = vec4(tint, 1);
}
