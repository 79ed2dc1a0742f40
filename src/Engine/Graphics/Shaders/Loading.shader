// Rotates a picture around its middle without end, to show that the game is busy.
value _Speed 1

interface
half4 main(float2 at)
{
    float turn = time * _Speed.x * 4;
    float2 from = at - size / 2;
    return picture.eval(size / 2 + float2(cos(turn) * from.x + sin(turn) * from.y, cos(turn) * from.y - sin(turn) * from.x));
}
