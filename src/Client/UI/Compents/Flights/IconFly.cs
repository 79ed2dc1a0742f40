namespace Vantor.UI.Compents;

/// <summary>One icon on its way to where it is kept: it bursts out a little, then flies there in a bend, and is gone.</summary>
public sealed class IconFly : Component
{
    /// <summary>In the base canvas, from its lower left corner.</summary>
    public Vector2 TargetPos;

    /// <summary>Where the icon's container is there.</summary>
    public Vector2 ParentOffset;

    /// <summary>Seconds of the burst.</summary>
    public float stepTime = 0.5f;

    /// <summary>Seconds of the flight.</summary>
    public float flyTime = 0.75f;

    /// <summary>How far the burst reaches to each side.</summary>
    public float paRange = 45;

    /// <summary>How far to each side the point lies that bends the way.</summary>
    public float pcRange = 400;

    /// <summary>How fast time passes from the start to the end: the icons hang in the air for a moment.</summary>
    public Curve FlyCruve = new(new CurveKey(0, 1.9f), new CurveKey(0.4f, 0.6f), new CurveKey(1, 2));

    private Vector2 pA;
    private Vector2 pB;
    private Vector2 pC;
    private float curTime;

    protected override void Started()
    {
        pA = PointWithin(paRange);
        pB = TargetPos - ParentOffset;
        pC = PointWithin(pcRange);
    }

    protected override void Frame()
    {
        curTime += Time.Delta * FlyCruve.At(curTime / (stepTime + flyTime));
        if (curTime > stepTime + flyTime)
        {
            Destroy(Owner);
            return;
        }
        ((RectTransform)Transform).AnchoredPosition = curTime <= stepTime ? pA * (curTime / stepTime) : Bend((curTime - stepTime) / flyTime);
    }

    private static Vector2 PointWithin(float range)
    {
        var point = RandomPoints.InBox() * (2 * range);
        return new Vector2(point.X, point.Y);
    }

    private Vector2 Bend(float part) => Vector2.Lerp(Vector2.Lerp(pA, pB, part), Vector2.Lerp(pC, pB, part), part);
}
