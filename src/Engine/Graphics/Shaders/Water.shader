// The sea around an island. In its mesh, uv.x is the distance from the coast and uv.y the angle. Foam comes and goes along the coast.
queue 2600
blend
value _FoamColor 1 1 1 0.85
value _Reflection 0
value _SkyColor 0.78 0.93 1

vertex
out vec4 tint;
out float coast;
out vec3 foam; // distances of the two lines of foam from the coast, and how wide the second line is: from -1 (a gap) to 1

void main()
{
    tint = color;
    coast = uv.x;
    float swell = sin(_Time.x * 0.8 + uv.y * 4.0) + 0.5 * sin(_Time.x * 1.3 - uv.y * 9.0);
    foam = vec3(0.35 + 0.2 * swell, 1.5 + 0.35 * sin(_Time.x * 0.8 + uv.y * 4.0 - 1.2), sin(uv.y * 27.0 + _Time.x * 0.3));
    vec3 worldPosition = ToWorld(position);
    float lowAngle = 1.0 - max(normalize(_CameraPosition.xyz - worldPosition).y, 0.0); // water reflects more at a low angle
    tint.rgb = mix(tint.rgb, _SkyColor.rgb, _Reflection.x * lowAngle * lowAngle * (0.75 + 0.25 * swell));
    gl_Position = ToScreen(worldPosition);
}

fragment
in vec4 tint;
in float coast;
in vec3 foam;

void main()
{
    float white = max(step(coast, foam.x), 0.55 * step(abs(coast - foam.y), 0.1 * foam.z + 0.02)) * _FoamColor.a;
    float opacity = mix(tint.a, 1.0, white);
    result = vec4(mix(tint.rgb, _FoamColor.rgb, white) * opacity, opacity);
}
