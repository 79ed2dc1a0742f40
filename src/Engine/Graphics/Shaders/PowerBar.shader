// A bar for a unit's health or energy. _TotalPower is the maximum, _CurPower the current value.
// _CurExtraPower is the unit's shield, shown to the right of the health.
// After a loss, the lost part of the bar is bright for a moment. This bright part ends at _DeltaFill, from 0 to 1.
// _Flare makes the filled part brighter after a hit.
// Lines mark every thousand or, for a large total (_OverThreshold), every five thousand.
queue transparent
blend
cull none
perCopy _Color 0.31 0.66 0.96 1
value _TotalPower 1
value _CurPower 1
value _CurExtraPower 0
value _DeltaFill 0
value _OverThreshold 0
value _Flare 0

vertex
out vec2 at;
flat out vec4 fillColor;

void main()
{
    at = uv;
    fillColor = _Color;
    gl_Position = ToScreen(ToWorld(position));
}

fragment
in vec2 at;
flat in vec4 fillColor;

void main()
{
    float power = at.x * max(_TotalPower.x + _CurExtraPower.x, 1.0);
    vec3 empty = vec3(0.122, 0.157, 0.278);
    vec3 barColor = power < _CurPower.x ? fillColor.rgb + _Flare.x
        : power < _CurPower.x + _CurExtraPower.x ? vec3(0.91, 0.95, 0.98)
        : at.x < _DeltaFill.x ? vec3(1, 0.96, 0.86) : empty;
    barColor *= mix(0.78, 1.12, smoothstep(0.3, 0.6, at.y));
    float lineCount = power / (_OverThreshold.x > 0.5 ? 5000.0 : 1000.0);
    float line = fract(lineCount) < fwidth(lineCount) * 1.2 && lineCount > 0.5 && at.y > 0.4 ? 0.45 : 0.0;
    result = vec4(mix(barColor, empty, line), 1);
}
