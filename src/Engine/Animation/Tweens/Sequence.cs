namespace Vantor.Engine;

/// <summary>
/// Runs several tweens as one, each at its own time. Only the sequence updates and ends these tweens. Each pass from start to end, or from end to start,
/// is a run.
/// </summary>
public sealed class Sequence() : Tween(0)
{
    /// <summary>The tweens with the times at which they start, in seconds from the sequence's start. The earliest is the first.</summary>
    private readonly List<(float At, Tween Tween)> _parts = [];

    /// <summary>The moment that is shown, in seconds from the sequence's start, even while the sequence runs backwards.</summary>
    private float _position;

    /// <summary>Whether the sequence has nothing left to change.</summary>
    internal override bool HasLostTarget => base.HasLostTarget ||
        (_parts.Count > 0 && _parts.TrueForAll(static part => !part.Tween.IsActive || part.Tween.HasLostTarget));

    /// <summary>Adds a tween after everything that was added before.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a pause.</summary>
    public Sequence AppendInterval(float seconds)
    {
        Duration += seconds;
        return this;
    }

    /// <summary>Adds a tween that starts at a time, in seconds from the sequence's start.</summary>
    public Sequence Insert(float at, Tween tween)
    {
        if (!double.IsFinite(tween.Length))
        {
            throw new ArgumentException("A tween that repeats endlessly can't be part of a sequence.", nameof(tween));
        }
        tween.JoinSequence();
        // Tweens with the same time stay in the order in which they were added.
        var index = _parts.FindLastIndex(part => part.At <= at) + 1;
        _parts.Insert(index, (at, tween));
        Duration = Math.Max(Duration, at + (float)tween.Length);
        return this;
    }

    /// <summary>Does nothing, because each tween reads its own start value.</summary>
    protected override void Begin()
    {
    }

    /// <summary>Restores the start values of all tweens, the last one first.</summary>
    protected override void ShowStart()
    {
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            _parts[i].Tween.Reset();
        }
        _position = 0;
    }

    /// <summary>Shows a moment of a run.</summary>
    /// <param name="time">Seconds from the sequence's start.</param>
    /// <param name="earlierRuns">Not used, because all runs of a sequence look the same.</param>
    protected override void Show(float time, int earlierRuns)
    {
        var from = _position;
        _position = time;
        if (time >= from)
        {
            GoForwards(time);
        }
        else
        {
            GoBackwards(from, time);
        }
    }

    /// <summary>
    /// Called when a run is over and another one follows. Shows the last moment of the run, which a long frame would skip, and then the first moment of the
    /// next run.
    /// </summary>
    /// <param name="end">Where the run ends, in seconds from the sequence's start. This is 0 if it went backwards.</param>
    /// <param name="nextStart">Where the next run starts.</param>
    private protected override void ChangeRun(float end, float nextStart)
    {
        Show(end, earlierRuns: 0);
        if (nextStart < end)
        {
            ShowStart(); // the run went forwards, and so does the next one
        }
        else if (nextStart > end)
        {
            Show(nextStart, earlierRuns: 0); // the run went backwards, and so does the next one
        }
        // Otherwise, the next run goes in the other direction, and starts with the moment that is already shown.
    }

    private void GoForwards(float time)
    {
        for (var i = 0; i < _parts.Count && _parts[i].At <= time; i++)
        {
            var (at, tween) = _parts[i];
            if (!tween.IsComplete)
            {
                SeekPart(tween, time - at);
            }
        }
    }

    private void GoBackwards(float from, float time)
    {
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            var (at, tween) = _parts[i];
            var hadBegun = at <= from;
            var staysComplete = time >= at + tween.Length;
            if (hadBegun && !staysComplete)
            {
                SeekPart(tween, time - at);
            }
        }
    }

    private protected override void KillParts()
    {
        foreach (var (_, tween) in _parts)
        {
            tween.Kill();
        }
    }

    /// <summary>Shows a moment of a tween.</summary>
    /// <param name="time">Seconds from the tween's start.</param>
    private static void SeekPart(Tween tween, float time)
    {
        if (tween.HasLostTarget)
        {
            tween.Kill();
        }
        else if (tween.IsActive)
        {
            // Sums of seconds aren't exact. Without the tolerance, the last part could miss its end.
            tween.Seek(time > tween.Length - 1e-5 ? tween.Length : time);
        }
    }
}
