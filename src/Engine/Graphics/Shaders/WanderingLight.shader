// Moves light over a picture in two layers, each with a direction (_OffsetA, _OffsetB) and a strength (_ValueA, _ValueB).
value _OffsetA 0 0 0 0
value _OffsetB 0 0 0 0
value _ValueA 0
value _ValueB 0

interface
float shine(float2 at, float2 direction)
{
    at += direction * time * 0.03;
    float wave = 0.5 + 0.25 * (sin(at.x * 5 + at.y * 3) + sin(at.y * 6 - at.x * 2));
    return wave * wave * wave;
}

half4 main(float2 at)
{
    half4 color = picture.eval(at);
    float2 scaledPosition = at / size.y;
    float light = shine(scaledPosition, _OffsetA.xy) * _ValueA.x + shine(scaledPosition * 1.6, _OffsetB.xy) * _ValueB.x;
    return half4(min(color.rgb + half3(half(light)) * color.a, half3(color.a)), color.a);
}
