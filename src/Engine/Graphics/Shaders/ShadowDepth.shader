// Writes the distance of objects from a light, 0 to 1, with 24 bits. With VSM_ON it has 8 bits, for shadow maps that are blurred later.
flat
keyword VSM_ON

vertex
out float lightDistance;

void main()
{
    gl_Position = ToScreen(ToWorld(position));
    lightDistance = gl_Position.z * 0.5 + 0.5;
}

fragment
in float lightDistance;

void main()
{
#ifdef VSM_ON
    result = vec4(vec3(lightDistance), 1);
#else
    vec3 parts = fract(clamp(lightDistance, 0.0, 0.99999) * vec3(1, 255, 65025));
    result = vec4(parts - parts.yzz * vec3(1.0 / 255.0, 1.0 / 255.0, 0), 1);
#endif
}
