using Vantor.Battle.Widgets;

namespace Vantor.DevTools.Trials;

/// <summary>Goes along a curve in three seconds.</summary>
public sealed class TestBezierPath : Component
{
    public Bezier bezier = null!;
    public Ease ease = Ease.Linear;

    protected override void Started() =>
        Transform.TweenPath(bezier.GetOpenPts(100), 3, isSmooth: false).SetEase(ease).OnStart(static () => Log.Info("OnStart")).OnComplete(static () => Log.Info("OnComplete"));
}

/// <summary>A way of 20 units, as a curve has it. Asked again, it begins anew.</summary>
public sealed class testTween : Component
{
    public Curve _Curve = Curve.EaseInOut(0, 0, 1, 1);
    public Transform trans = null!;

    private Tween? _t;

    public void Tween()
    {
        _t?.Kill();
        trans.Position = default;
        _t = trans.TweenPosition(new Vector3(0, 0, 20), 1).SetEase(_Curve);
    }
}

/// <summary>Sends an animator on to its next state.</summary>
public sealed class NewStartTest : Component
{
    public void NewStartBtn() => GetComponent<Animator>()!.SetTrigger("_next");
}

/// <summary>Lets a health bar flash.</summary>
public sealed class Test : Component
{
    public HealthBarComponent healthComponent = null!;

    /// <summary>The nearest of so many values that divide the way from 0 to 2 evenly; of two, the lower.</summary>
    public static float TestRandom(int cnt, float r)
    {
        var step = 2f / (cnt - 1);
        return (MathF.Ceiling((r / step) - 0.5f) * step) + 0f; // no -0
    }

    public void Flare() => healthComponent.Flare();

    protected override void Started()
    {
        for (var i = 0; i < 10; i++)
        {
            Log.Info($"i:{i} === random: {TestRandom(Random.Shared.Next(2, 10))}");
        }
    }

    private static float TestRandom(int cnt)
    {
        var r = Random.Shared.NextSingle() * 2;
        Log.Info($"r: {r}");
        return TestRandom(cnt, r);
    }
}
