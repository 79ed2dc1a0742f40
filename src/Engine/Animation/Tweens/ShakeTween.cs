namespace Vantor.Engine;

/// <summary>
/// Shakes a value in changing directions, and applies the ease to each swing. The swings are added to the value, so other tweens can move or shake it meanwhile.
/// </summary>
/// <param name="change">Called with the previous and the next offset. Subtracts the previous offset from the value, and adds the next.</param>
/// <param name="strength">Size of the swings on each axis.</param>
/// <param name="vibrations">Number of swings per second.</param>
/// <param name="randomness">How much the direction of the swings varies at random, in degrees from 0 to 180.</param>
/// <param name="fades">Whether the swings get weaker towards the end.</param>
internal sealed class ShakeTween(
    Action<Vector3, Vector3> change, float seconds, Vector3 strength, int vibrations, float randomness, bool fades) : Tween(seconds)
{
    /// <summary>The offsets from the value that are reached one after another. The first and the last are zero.</summary>
    private Vector3[] _offsets = [];

    /// <summary>The offset that is added to the value now.</summary>
    private Vector3 _currentOffset;

    protected override void Begin()
    {
        _offsets = new Vector3[Math.Max((int)(vibrations * Duration), 2) + 1];
        var angle = Random.Shared.NextSingle() * 360;
        for (var i = 1; i < _offsets.Length - 1; i++)
        {
            // Each swing leads roughly in the opposite direction of the previous one.
            angle += 180 + (((Random.Shared.NextSingle() * 2) - 1) * randomness);
            var tilt = ((Random.Shared.NextSingle() * 2) - 1) * randomness;
            var direction = Vector3.Transform(Vector3.UnitX, Rotations.FromEuler(0, tilt, angle));
            _offsets[i] = direction * strength * (fades ? 1 - (i / (float)(_offsets.Length - 1)) : 1);
        }
    }

    protected override void ShowStart() => SetOffset(Vector3.Zero);

    protected override void Show(float time, int earlierRuns)
    {
        var progress = Duration <= 0 ? _offsets.Length - 1 : time / Duration * (_offsets.Length - 1);
        var index = (int)progress;
        // The end is always zero, even if the curve of the ease doesn't end at 1.
        SetOffset(index >= _offsets.Length - 1 ? Vector3.Zero : Vector3.Lerp(_offsets[index], _offsets[index + 1], EaseFraction(progress - index)));
    }

    private void SetOffset(Vector3 offset)
    {
        change(_currentOffset, offset);
        _currentOffset = offset;
    }
}
