// Like Lit, but darker where another object is nearer to the light, according to the shadow map.
flat
keyword SHADOW_ON
keyword PCF_ON
keyword VSM_ON
each _Color 1 1 1 1
each _TeamColor 0.25 0.5 0.79 1
matrix _depthVPBias
texture _shadowMap
value _lightShadowMapbias 0.0001
value _ShadowIntensity 1
value _shadowMapSize 1024
value _VSMShadowPower 1

vertex
flat out vec3 shade;
out vec3 seen;

void main()
{
    vec3 surface = mix(_TeamColor.rgb, color.rgb, color.a) * _Color.rgb;
    vec3 place = ToWorld(position);
    shade = Lit(surface, NormalToWorld(normal));
    seen = (_depthVPBias * vec4(place, 1)).xyz;
    gl_Position = ToScreen(place);
}

fragment
flat in vec3 shade;
in vec3 seen;

float Far(vec2 at)
{
    return dot(texture(_shadowMap, at).rgb, vec3(1, 1.0 / 255.0, 1.0 / 65025.0));
}

float Shadow()
{
    if (any(lessThan(seen, vec3(0))) || any(greaterThan(seen, vec3(1))))
    {
        return 0.0;
    }
    float here = seen.z - _lightShadowMapbias.x - 0.004;
#ifdef VSM_ON
    return clamp((here - texture(_shadowMap, seen.xy).r - 0.008) * 60.0 * _VSMShadowPower.x, 0.0, 1.0);
#elif defined(PCF_ON)
    float sum = 0.0;
    for (int i = 0; i < 9; i++)
    {
        sum += step(Far(seen.xy + vec2(i % 3 - 1, i / 3 - 1) / _shadowMapSize.x), here);
    }
    return sum / 9.0;
#else
    return step(Far(seen.xy), here);
#endif
}

void main()
{
#ifdef SHADOW_ON
    result = vec4(shade * (1.0 - 0.45 * _ShadowIntensity.x * Shadow()), 1);
#else
    result = vec4(shade, 1);
#endif
}
