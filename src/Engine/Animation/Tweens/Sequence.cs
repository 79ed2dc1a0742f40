namespace Vantor.Engine;

/// <summary>Runs several tweens as one, each at its own time. Only the sequence updates and ends these tweens.</summary>
public sealed class Sequence() : Tween(0)
{
    private readonly List<(float At, Tween Tween)> _parts = [];

    /// <summary>The moment of the current run that is shown, in seconds from its start.</summary>
    private float _position;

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
        // Sorted by time. Tweens with the same time stay in the order in which they were added.
        var index = _parts.FindLastIndex(part => part.At <= at) + 1;
        _parts.Insert(index, (at, tween));
        Duration = Math.Max(Duration, at + (float)tween.Length);
        return this;
    }

    protected override void Begin()
    {
    }

    protected override void ShowStart()
    {
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            _parts[i].Tween.Reset();
        }
        _position = 0;
    }

    protected override void Show(float time, int repeats)
    {
        var from = _position;
        _position = time;
        if (time >= from)
        {
            for (var i = 0; i < _parts.Count && _parts[i].At <= time; i++)
            {
                var (at, tween) = _parts[i];
                if (!tween.IsComplete)
                {
                    SeekPart(tween, time - at);
                }
            }
            return;
        }
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            var (at, tween) = _parts[i];
            if (at <= from && time < at + tween.Length)
            {
                SeekPart(tween, time - at);
            }
        }
    }

    /// <summary>Shows the last moment of a run, even if the frame was longer than the run, and then the first moment of the next run.</summary>
    private protected override void ChangeRun(float end, float nextStart)
    {
        Show(end, repeats: 0);
        if (nextStart < end)
        {
            ShowStart();
        }
        else if (nextStart > end)
        {
            Show(nextStart, repeats: 0);
        }
    }

    private protected override void KillParts()
    {
        foreach (var (_, tween) in _parts)
        {
            tween.Kill();
        }
    }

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
