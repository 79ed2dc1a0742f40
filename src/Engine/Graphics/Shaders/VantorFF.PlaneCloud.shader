// Clouds in sunlight. _FakeLightDir is the direction to the sun, but with the opposite signs of x and z. _DarkCloudONOFF darkens the clouds.
flat
queue 2980
blend
depth test
perCopy _Color 1 1 1 1
value _FakeLightDir 0.3 0.8 0.5 1
value _DarkCloudONOFF 0

vertex
flat out vec4 shade;

void main()
{
    float lit = dot(NormalToWorld(normal), normalize(_FakeLightDir.xyz * vec3(-1, 1, -1))) * 0.5 + 0.5;
    vec3 tint = mix(vec3(0.6, 0.74, 0.9), vec3(0.97, 0.98, 1), smoothstep(0.1, 0.9, lit)) * color.rgb * _Color.rgb;
    shade = vec4(tint * (1.0 - 0.45 * _DarkCloudONOFF.x), color.a * _Color.a);
    gl_Position = ToScreen(ToWorld(position));
}

fragment
flat in vec4 shade;

void main()
{
    result = vec4(shade.rgb * shade.a, shade.a);
}
