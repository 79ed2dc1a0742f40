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
