// A bar that is full up to _Fill. What has just been lost, up to _DeltaFill, has another colour. _Flare makes the full part brighter.
queue transparent
blend
cull none
perCopy _Fill 1 0 0 0
perCopy _Color 0.41 0.78 0.35 1
value _DeltaFill 0
value _Flare 0
value _DeltaColor 1 0.96 0.86 1
value _BackColor 0.106 0.137 0.239 0.85

vertex
out vec2 at;
flat out vec4 fillColor;
flat out float fill;

void main()
{
    at = uv;
    fillColor = _Color;
    fill = _Fill.x;
    gl_Position = ToScreen(ToWorld(position));
}

fragment
in vec2 at;
flat in vec4 fillColor;
flat in float fill;

void main()
{
    vec4 barColor = at.x < fill ? fillColor : at.x < _DeltaFill.x ? _DeltaColor : _BackColor;
    barColor.rgb += (at.x < fill ? _Flare.x : 0.0) + 0.12 * step(0.55, at.y);
    result = vec4(barColor.rgb * barColor.a, barColor.a);
}
