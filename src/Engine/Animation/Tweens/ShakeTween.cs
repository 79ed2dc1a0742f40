namespace Vantor.Engine;

/// <summary>Shakes a value in changing directions. The swings are added to the value, so other tweens can move or shake it meanwhile.</summary>
/// <param name="change">Called with the last and the next swing. Subtracts the last from the value, and adds the next.</param>
internal sealed class ShakeTween(
    Action<Vector3, Vector3> change, float seconds, Vector3 strength, int vibrations, float randomness, bool fades) : Tween(seconds)
{
    private Vector3[] _swings = [];
    private Vector3 _swing;

    protected override void Begin()
    {
        _swings = new Vector3[Math.Max((int)(vibrations * Duration), 2) + 1];
        var angle = Random.Shared.NextSingle() * 360;
        for (var i = 1; i < _swings.Length - 1; i++)
        {
            angle += 180 + (((Random.Shared.NextSingle() * 2) - 1) * randomness);
            var tilt = ((Random.Shared.NextSingle() * 2) - 1) * randomness;
            var direction = Vector3.Transform(Vector3.UnitX, Rotations.FromEuler(0, tilt, angle));
            _swings[i] = direction * strength * (fades ? 1 - (i / (float)(_swings.Length - 1)) : 1);
        }
    }

    protected override void ShowStart() => Swing(Vector3.Zero);

    protected override void Show(float time, int repeats)
    {
        var progress = Duration <= 0 ? _swings.Length - 1 : time / Duration * (_swings.Length - 1);
        var swing = Math.Min((int)progress, _swings.Length - 2);
        Swing(Vector3.Lerp(_swings[swing], _swings[swing + 1], Eases.At(Ease.OutQuad, progress - swing)));
    }

    private void Swing(Vector3 to)
    {
        change(_swing, to);
        _swing = to;
    }
}
