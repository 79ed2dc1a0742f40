namespace Vantor.Engine;

/// <summary>
/// A change over time, which starts by itself. A completed tween is killed, unless <see cref="Keep"/> was called. If the target is destroyed, the tween is
/// killed in any case.
/// </summary>
/// <remarks>Tweens follow game time. Only manual tweens don't: they are moved by <see cref="AdvanceManual"/>.</remarks>
public abstract partial class Tween : Wait
{
    private static readonly TweenSet _automatic = new();
    private static readonly TweenSet _manual = new();

    private Ease _ease = Engine.Ease.OutQuad;
    private Curve? _curve;
    /// <summary>How often the tween runs; negative for endlessly.</summary>
    private int _loops = 1;
    private LoopKind _loopKind;
    private double _delay;

    private Action? _onStart;
    private Action? _onUpdate;
    private Action? _onComplete;
    private Action? _onKill;

    /// <summary>Seconds since the start, with the delay included.</summary>
    private double _time;
    /// <summary>Number of the current run, counted from 0.</summary>
    private int _run;
    private bool _hasBegun;
    private bool _isBackwards;

    protected Tween(float seconds)
    {
        Duration = Math.Max(seconds, 0);
        TweenSet = _automatic;
        _automatic.Add(this);
    }

    /// <summary>Seconds of one run, without delay and repetitions.</summary>
    public float Duration { get; private protected set; }

    /// <summary>Whether the tween hasn't been killed yet. Completed tweens are killed unless they are kept.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsPlaying { get; private set; } = true;

    public bool IsComplete { get; private set; }

    public override bool IsOver => IsComplete || !IsActive;

    /// <summary>The changed object, or any id, by which <see cref="KillAll"/> finds the tween.</summary>
    public object? Target { get; private set; }

    /// <summary>The set that updates the tween, or null for a tween in a sequence.</summary>
    internal TweenSet? TweenSet { get; private set; }

    internal bool IsKept { get; private set; }

    /// <summary>Seconds of the delay and all repetitions; infinite if the tween repeats endlessly.</summary>
    internal double Length => _delay + (_loops < 0 ? double.PositiveInfinity : (double)Duration * _loops);

    /// <summary>Changes a value from what it is at the start to an end value.</summary>
    public static ValueTween<T> To<T>(Func<T> get, Action<T> set, T end, float seconds) => new ValueTween<T>(get, set, end, seconds);

    /// <summary>Advances all manual tweens.</summary>
    public static void AdvanceManual(float seconds) => _manual.Advance(seconds);

    /// <summary>Removes all manual tweens without calling callbacks. Their values stay as they are.</summary>
    public static void DropManual() => _manual.Clear();

    /// <summary>Kills all tweens of a target or id, at their current values or, with <paramref name="complete"/>, at their end values.</summary>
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

    /// <summary>Sets an easing curve, from time 0 to 1. Its values may be less than 0 or more than 1.</summary>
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

    /// <summary>Sets how often the tween runs; 0 also means once, -1 endlessly.</summary>
    public Tween SetLoops(int times, LoopKind kind = LoopKind.Restart)
    {
        (_loops, _loopKind) = (times == 0 ? 1 : times, kind);
        return this;
    }

    /// <summary>Sets the changed object, or any id, by which <see cref="KillAll"/> finds the tween. The tween ends when the object is destroyed.</summary>
    public Tween SetTarget(object target)
    {
        Target = target;
        return this;
    }

    /// <summary>Keeps the tween after its completion until it is killed, so that it can be played again or backwards.</summary>
    public Tween Keep(bool keep = true)
    {
        IsKept = keep;
        return this;
    }

    /// <summary>Makes the tween manual, so that only <see cref="AdvanceManual"/> moves it.</summary>
    public Tween Manually()
    {
        if (TweenSet == _automatic)
        {
            TweenSet = _manual;
            _manual.Add(this);
        }
        return this;
    }

    /// <summary>Adds a callback for the first start of the change, after the delay.</summary>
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

    /// <summary>Adds a callback for the completion of the tween. It isn't called if the tween is killed earlier.</summary>
    public Tween OnComplete(Action call)
    {
        _onComplete += call;
        return this;
    }

    /// <summary>Adds a callback for when the tween is killed: by code, after its completion, or because its target was destroyed.</summary>
    public Tween OnKill(Action call)
    {
        _onKill += call;
        return this;
    }

    /// <summary>Reads the start value.</summary>
    protected abstract void Begin();

    /// <summary>Restores the start value.</summary>
    protected abstract void ShowStart();

    /// <summary>Shows the change at a time within a run.</summary>
    /// <param name="earlierRuns">With <see cref="LoopKind.Incremental"/>, the number of earlier runs, to continue from them; otherwise 0.</param>
    protected abstract void Show(float time, int earlierRuns);

    /// <summary>Called between two runs. Can be overridden to show the last moment of the first run, which a long frame would skip.</summary>
    /// <param name="end">Time at which the first run ends: <see cref="Duration"/>, or 0 if the run went backwards.</param>
    /// <param name="nextStart">Time at which the next run starts: 0, or <see cref="Duration"/> if that run goes backwards.</param>
    private protected virtual void ChangeRun(float end, float nextStart)
    {
    }

    /// <summary>Returns the progress of the change, about 0 to 1, at a time within a run.</summary>
    private protected float Eased(float time) => EaseFraction(Duration <= 0 ? 1 : time / Duration);

    /// <summary>Applies the tween's ease or curve to a fraction from 0 to 1.</summary>
    private protected float EaseFraction(float fraction) => _curve?.At(fraction) ?? Eases.At(_ease, fraction);
}
