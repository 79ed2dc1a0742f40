namespace Vantor.Engine;

/// <summary>Turns an object until it faces a point.</summary>
internal sealed class LookTween(Transform place, Vector3 point, bool isUpright, float seconds) : Tween(seconds)
{
    private Quaternion _start;
    private Quaternion _end;

    protected override void Begin()
    {
        var direction = point - place.Position;
        _start = place.Rotation;
        _end = place.Facing(isUpright ? direction with { Y = 0 } : direction);
    }

    protected override void ShowStart() => place.Rotation = _start;

    protected override void Show(float time, int repeats) => place.Rotation = Quaternion.Slerp(_start, _end, Eased(time) + repeats);
}
