namespace Vantor.Engine;

/// <summary>Turns an object until it faces a point.</summary>
/// <param name="isUpright">Whether the object turns only around the vertical axis.</param>
internal sealed class LookTween(Transform transform, Vector3 point, bool isUpright, float seconds) : Tween(seconds)
{
    private Quaternion _start;
    private Quaternion _end;

    protected override void Begin()
    {
        var direction = point - transform.Position;
        _start = transform.Rotation;
        _end = transform.RotationTowards(isUpright ? direction with { Y = 0 } : direction);
    }

    protected override void ShowStart() => transform.Rotation = _start;

    // With LoopKind.Incremental, earlierRuns is 1 in the second run, so the object continues to turn beyond _end.
    protected override void Show(float time, int earlierRuns) => transform.Rotation = Quaternion.Slerp(_start, _end, Eased(time) + earlierRuns);
}
