// Like the shader Lit, but with the shadows from the shadow map.
flat
keyword SHADOW_ON
keyword PCF_ON
keyword VSM_ON
perCopy _Color 1 1 1 1
perCopy _TeamColor 0.25 0.5 0.79 1
matrix _depthVPBias
texture _shadowMap
value _lightShadowMapbias 0.0001
value _ShadowIntensity 1
value _shadowMapSize 1024
value _VSMShadowPower 1

vertex
flat out vec3 litColor;
out vec3 shadowMapPosition;

void main()
{
    vec3 surface = mix(_TeamColor.rgb, color.rgb, color.a) * _Color.rgb;
    vec3 worldPosition = ToWorld(position);
    litColor = Lit(surface, NormalToWorld(normal));
    shadowMapPosition = (_depthVPBias * vec4(worldPosition, 1)).xyz;
    gl_Position = ToScreen(worldPosition);
}

fragment
flat in vec3 litColor;
in vec3 shadowMapPosition;

float ShadowMapDistance(vec2 mapPosition)
{
    return dot(texture(_shadowMap, mapPosition).rgb, vec3(1, 1.0 / 255.0, 1.0 / 65025.0));
}

float Shadow()
{
    if (any(lessThan(shadowMapPosition, vec3(0))) || any(greaterThan(shadowMapPosition, vec3(1))))
    {
        return 0.0;
    }
    float lightDistance = shadowMapPosition.z - _lightShadowMapbias.x - 0.004;
#ifdef VSM_ON
    return clamp((lightDistance - texture(_shadowMap, shadowMapPosition.xy).r - 0.008) * 60.0 * _VSMShadowPower.x, 0.0, 1.0);
#elif defined(PCF_ON)
    float sum = 0.0;
    for (int i = 0; i < 9; i++)
    {
        sum += step(ShadowMapDistance(shadowMapPosition.xy + vec2(i % 3 - 1, i / 3 - 1) / _shadowMapSize.x), lightDistance);
    }
    return sum / 9.0;
#else
    return step(ShadowMapDistance(shadowMapPosition.xy), lightDistance);
#endif
}

void main()
{
#ifdef SHADOW_ON
    result = vec4(litColor * (1.0 - 0.45 * _ShadowIntensity.x * Shadow()), 1);
#else
    result = vec4(litColor, 1);
#endif
}
