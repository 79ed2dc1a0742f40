namespace Vantor.DevTools.Trials;

/// <summary>Moves its object along a Bezier curve in three seconds.</summary>
public sealed class TestBezierPath : Component
{
    public Bezier bezier = null!;
    public Ease ease = Ease.Linear;

    protected override void Started() =>
        Transform.TweenPath(bezier.GetOpenPts(100), 3, isSmooth: false).SetEase(ease).OnStart(static () => Log.Info("OnStart")).OnComplete(static () => Log.Info("OnComplete"));
}

/// <summary>Moves an object by 20 units in one second, eased by a curve.</summary>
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

/// <summary>Switches its animator to the next state.</summary>
public sealed class NewStartTest : Component
{
    public void NewStartBtn() => GetComponent<Animator>()!.SetTrigger("_next");
}
