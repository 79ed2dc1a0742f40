namespace Vantor.UI.Compents;

/// <summary>One of several icons that burst apart a little, fly to a target, and are then destroyed.</summary>
[ForContent]
public sealed class IconFly : Component
{
    /// <summary>Destination, measured from the lower left corner of the base canvas, which covers the screen.</summary>
    public Vector2 TargetPos;

    /// <summary>Position of the icon's container, measured like <see cref="TargetPos"/>.</summary>
    public Vector2 ParentOffset;

    /// <summary>Duration of the burst in seconds, at normal speed. <see cref="FlyCruve"/> changes the speed.</summary>
    public float stepTime = 0.5f;

    /// <summary>Duration of the flight after the burst in seconds, at normal speed. <see cref="FlyCruve"/> changes the speed.</summary>
    public float flyTime = 0.75f;

    /// <summary>How far the burst can reach to each side.</summary>
    public float paRange = 45;

    /// <summary>How far the random bend of the path can reach to each side.</summary>
    public float pcRange = 400;

    /// <summary>
    /// The speed from start to end, where 1 is normal. The speed drops in between, so that the icons seem to hang in the air for a moment.
    /// </summary>
    public Curve FlyCruve = new(new CurveKey(0, 1.9f), new CurveKey(0.4f, 0.6f), new CurveKey(1, 2));

    /// <summary>End of the burst.</summary>
    private Vector2 pA;
    /// <summary>The destination.</summary>
    private Vector2 pB;
    /// <summary>The point that bends the path.</summary>
    private Vector2 pC;
    private float curTime;

    protected override void Started()
    {
        pA = GetRandomPoint(paRange);
        pB = TargetPos - ParentOffset;
        pC = GetRandomPoint(pcRange);
    }

    protected override void Frame()
    {
        curTime += Time.Delta * FlyCruve.At(curTime / (stepTime + flyTime));
        if (curTime > stepTime + flyTime)
        {
            Destroy(Owner);
            return;
        }
        ((RectTransform)Transform).AnchoredPosition = curTime <= stepTime ? pA * (curTime / stepTime) : GetPointOnCurve((curTime - stepTime) / flyTime);
    }

    private static Vector2 GetRandomPoint(float range)
    {
        var point = RandomPoints.InBox() * (2 * range);
        return new Vector2(point.X, point.Y);
    }

    private Vector2 GetPointOnCurve(float progress) => Vector2.Lerp(Vector2.Lerp(pA, pB, progress), Vector2.Lerp(pC, pB, progress), progress);
}
