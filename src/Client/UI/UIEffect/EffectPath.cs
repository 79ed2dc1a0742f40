namespace Vantor.UI.UIEffect;

/// <summary>The way that a flying effect takes, drawn from the origin: an arc over or under the straight line.</summary>
public sealed class EffectPath : Component
{
    public Vector2 End = new(100, 0);

    /// <summary>How far the way leaves the straight line, as a part of its length.</summary>
    public float Bend = 0.25f;
    public float Seconds = 0.6f;
    public Ease Ease = Ease.InOutQuad;

    internal void Fly(Action whenThere)
    {
        var start = Transform.LocalPosition;
        var side = new Vector2(-End.Y, End.X) * (Bend * 4);
        var time = 0f;
        Tween.To(() => time, value =>
        {
            time = value;
            var point = (End * time) + (side * (time * (1 - time)));
            Transform.LocalPosition = start + new Vector3(point, 0);
        }, 1, Seconds).SetEase(Ease).SetTarget(this).OnComplete(whenThere);
    }
}
