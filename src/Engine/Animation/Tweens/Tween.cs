namespace Vantor.Engine;

/// <summary>
/// A change over time that runs by itself once made. It is dropped on completion unless told to <see cref="Keep"/>, and
/// ends silently when its target is destroyed. A routine can wait for it.
/// </summary>
/// <remarks>
/// Automatic tweens follow game time. Manual ones are a set apart, which <see cref="AdvanceManual"/> moves on.
/// </remarks>
public abstract partial class Tween : Wait
{
    private static readonly TweenSet _automatic = new();
    private static readonly TweenSet _manual = new();

    private Ease _ease = Engine.Ease.OutQuad;
    private Curve? _curve;
    private int _loops = 1;
    private LoopKind _loopKind;
    private double _delay;

    private Action? _onStart;
    private Action? _onUpdate;
    private Action? _onComplete;
    private Action? _onKill;

    /// <summary>Seconds since the start, the delay included.</summary>
    private double _time;
    private int _loop;
    private bool _hasBegun;
    private bool _isBackwards;

    protected Tween(float seconds)
    {
        Duration = Math.Max(seconds, 0);
        Set = _automatic;
        _automatic.Add(this);
    }

    /// <summary>Seconds of one run, without delay and repetitions.</summary>
    public float Duration { get; private protected set; }

    /// <summary>Neither dropped nor killed.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsPlaying { get; private set; } = true;

    public bool IsComplete { get; private set; }

    public override bool IsOver => IsComplete || !IsActive;

    /// <summary>What <see cref="KillAll"/> finds it by: the changed object, or any id.</summary>
    public object? Target { get; private set; }

    /// <summary>The set that moves this tween on, or null inside a sequence.</summary>
    internal TweenSet? Set { get; private set; }

    internal bool IsKept { get; private set; }

    /// <summary>Delay and all repetitions; endless for ever.</summary>
    internal double Length => _delay + (_loops < 0 ? double.PositiveInfinity : (double)Duration * _loops);

    public static ValueTween<T> To<T>(Func<T> get, Action<T> set, T end, float seconds) => new ValueTween<T>(get, set, end, seconds);

    /// <summary>Moves all manual tweens on.</summary>
    public static void AdvanceManual(float seconds) => _manual.Advance(seconds);

    /// <summary>Drops all manual tweens where they stand, without a call: what they belonged to is over.</summary>
    public static void DropManual() => _manual.Clear();

    /// <summary>Kills all tweens of a target or id, each where it stands or at its end.</summary>
    public static void KillAll(object target, bool complete = false)
    {
        _automatic.Kill(target, complete);
        _manual.Kill(target, complete);
    }

    public Tween SetEase(Ease ease)
    {
        (_ease, _curve) = (ease, null);
        return this;
    }

    /// <summary>A curve from time 0 to 1; its values may leave 0 to 1.</summary>
    public Tween SetEase(Curve curve)
    {
        _curve = curve;
        return this;
    }

    public Tween SetDelay(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>How often it runs, -1 for ever.</summary>
    public Tween SetLoops(int times, LoopKind kind = LoopKind.Restart)
    {
        (_loops, _loopKind) = (times == 0 ? 1 : times, kind);
        return this;
    }

    public Tween SetTarget(object target)
    {
        Target = target;
        return this;
    }

    /// <summary>It stays after its completion, to be run again or backwards, until it is killed.</summary>
    public Tween Keep(bool keep = true)
    {
        IsKept = keep;
        return this;
    }

    /// <summary>It moves only with <see cref="AdvanceManual"/>.</summary>
    public Tween Manually()
    {
        if (Set == _automatic)
        {
            Set = _manual;
            _manual.Add(this);
        }
        return this;
    }

    /// <summary>When it really begins, after its delay.</summary>
    public Tween OnStart(Action call)
    {
        _onStart += call;
        return this;
    }

    public Tween OnUpdate(Action call)
    {
        _onUpdate += call;
        return this;
    }

    /// <summary>At its end, not when it is killed before.</summary>
    public Tween OnComplete(Action call)
    {
        _onComplete += call;
        return this;
    }

    /// <summary>When it is dropped, for whatever reason.</summary>
    public Tween OnKill(Action call)
    {
        _onKill += call;
        return this;
    }

    /// <summary>Reads the start value.</summary>
    protected abstract void Begin();

    /// <summary>Puts the start value back.</summary>
    protected abstract void ShowStart();

    /// <summary>Shows the change at a time of one run; <paramref name="repeats"/> says by how many whole changes it is further.</summary>
    protected abstract void Show(float time, int repeats);

    /// <summary>One run has reached its edge and another begins: there, or after a jump to the other edge.</summary>
    private protected virtual void CrossLoop(float edge, bool jumps)
    {
    }

    private protected float Eased(float time)
    {
        var fraction = Duration <= 0 ? 1 : time / Duration;
        return _curve?.At(fraction) ?? Eases.At(_ease, fraction);
    }
}
