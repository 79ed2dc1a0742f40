namespace Vantor.UI.UIEffect;

/// <summary>The path of a flying effect: an arc from the object's position to <see cref="End"/>.</summary>
[ForContent]
public sealed class EffectPath : Component
{
    /// <summary>The end of the path, as seen from its start.</summary>
    public Vector2 End = new(100, 0);

    /// <summary>
    /// The largest distance between the arc and the straight line, as a fraction of the line's length. A path to the right is above the line, or below
    /// it if this value is negative.
    /// </summary>
    public float Bend = 0.25f;
    public float Seconds = 0.6f;
    public Ease Ease = Ease.InOutQuad;

    /// <summary>Moves the object along the path, then calls <paramref name="arrived"/>.</summary>
    internal void Fly(Action arrived)
    {
        var start = Transform.LocalPosition;
        var side = new Vector2(-End.Y, End.X) * (Bend * 4); // 4, because progress * (1 - progress) is at most a quarter
        var progress = 0f; // from 0 to 1
        Tween.To(() => progress, value =>
        {
            progress = value;
            var point = (End * progress) + (side * (progress * (1 - progress)));
            Transform.LocalPosition = start + new Vector3(point, 0);
        }, 1, Seconds).SetEase(Ease).SetTarget(this).OnComplete(arrived);
    }
}
