// Covers an element with clouds that come from its edges: _Alpha 0 shows no clouds, 1 covers everything.
// _ColorA: the light parts of the clouds. _ColorB: the dark parts.
value _Alpha 0
value _ColorA 1 1 1 1
value _ColorB 0.72 0.84 0.95 1
value _Speed 1
value _Tiling 1

interface
float random(float2 cell)
{
    cell = fract(cell * float2(0.1031, 0.1137));
    cell += dot(cell, cell.yx + 33.33);
    return fract((cell.x + cell.y) * cell.x * 7.31);
}

float smoothNoise(float2 at)
{
    float2 cell = floor(at);
    float2 inCell = at - cell;
    inCell = inCell * inCell * (3 - 2 * inCell);
    float upper = mix(random(cell), random(cell + float2(1, 0)), inCell.x);
    float lower = mix(random(cell + float2(0, 1)), random(cell + float2(1, 1)), inCell.x);
    return mix(upper, lower, inCell.y);
}

half4 main(float2 at)
{
    float2 noisePosition = at / size.y * 4 * _Tiling.x;
    float2 drift = float2(time * _Speed.x * 0.12, 0);
    float large = smoothNoise(noisePosition + drift);
    float thick = large * 0.6 + smoothNoise(noisePosition * 2.3 - drift + 17) * 0.28 + smoothNoise(noisePosition * 5.1 + drift + 5) * 0.12;
    float edge = length((at / size - 0.5) * float2(1.5, 1.3));
    float cover = thick + edge + mix(-2.0, 0.2, _Alpha.x);
    float light = smoothstep(0.32, 0.42, thick) * 0.5 + smoothstep(0.5, 0.6, thick) * 0.5;
    float3 color = mix(_ColorB.rgb, _ColorA.rgb, light);
    float opacity = smoothstep(0.0, 0.06, cover);
    return half4(half3(color * opacity), half(opacity));
}
