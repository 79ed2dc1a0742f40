// Rotates a picture around its middle without end, to show that the game is busy.
value _Speed 1

interface
half4 main(float2 at)
{
    float turn = time * _Speed.x * 4;
    float2 offset = at - size / 2;
    return picture.eval(size / 2 + float2(cos(turn) * offset.x + sin(turn) * offset.y, cos(turn) * offset.y - sin(turn) * offset.x));
}
