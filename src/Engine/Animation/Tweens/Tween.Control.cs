namespace Vantor.Engine;

/// <content>Starts, advances, stops and ends the tween.</content>
public abstract partial class Tween
{
    /// <summary>Plays forwards from the current position.</summary>
    public void Play() => (IsPlaying, _isBackwards) = (IsActive, false);

    /// <summary>Plays backwards from the current position to the start.</summary>
    public void PlayBackwards() => (IsPlaying, _isBackwards) = (IsActive, true);

    /// <summary>Returns to the start, before the delay, and pauses there.</summary>
    public void Rewind()
    {
        if (IsActive)
        {
            Reset();
            IsPlaying = false;
        }
    }

    /// <summary>Plays from the start, with the delay.</summary>
    public void Restart()
    {
        Rewind();
        Play();
    }

    /// <summary>Jumps to the end. Does nothing if the tween repeats endlessly.</summary>
    public void Complete()
    {
        if (IsActive && !IsComplete && double.IsFinite(Length))
        {
            _isBackwards = false;
            Seek(Length);
            FinishIfOver();
        }
    }

    /// <summary>Ends the tween for good, at its current value or, with <paramref name="complete"/>, at its end value.</summary>
    public void Kill(bool complete = false)
    {
        if (complete)
        {
            Complete();
        }
        if (IsActive)
        {
            IsActive = IsPlaying = false;
            KillParts();
            Call(_onKill);
        }
    }

    /// <summary>Advances all tweens by one frame, except the manual ones.</summary>
    internal static void RunAutomatic() => _automatic.Advance(Time.Delta);

    /// <summary>Removes all tweens without calling callbacks. Their values stay as they are.</summary>
    internal static void ResetAll()
    {
        _automatic.Clear();
        _manual.Clear();
    }

    /// <summary>Makes the tween a part of a sequence, which alone updates it from now on.</summary>
    internal void JoinSequence() => TweenSet = null;

    internal void Advance(double seconds)
    {
        if (HasLostTarget)
        {
            Kill();
        }
        else if (IsPlaying)
        {
            Seek(_time + (_isBackwards ? -seconds : seconds));
            FinishIfOver();
        }
    }

    /// <summary>Goes to a time from 0 to <see cref="Length"/>, which includes the delay and all repetitions. Calls the callbacks that are due.</summary>
    internal void Seek(double time)
    {
        _time = Math.Clamp(time, 0, Length);
        if (_time < _delay && !_hasBegun)
        {
            return;
        }
        if (!_hasBegun)
        {
            _hasBegun = true;
            Begin();
            Call(_onStart);
        }
        var elapsed = Math.Max(_time - _delay, 0);
        var lastRun = _loops < 0 ? int.MaxValue : _loops - 1;
        var run = Duration <= 0 ? Math.Max(_loops, 1) - 1 : (int)Math.Min(elapsed / Duration, lastRun);
        // Ends the runs that have passed since the last call. This only matters for sequences, which show the last moment of each run.
        while (_run != run && IsActive)
        {
            var isForward = _run < run;
            // A normal run ends at the end value, a reversed one at the start value. While the tween plays backwards, it is the other way round.
            var endsAtStartValue = IsReversed(_run) == isForward;
            var end = endsAtStartValue ? 0 : Duration;
            ChangeRun(end, nextStart: _loopKind == LoopKind.BackAndForth ? end : Duration - end);
            _run += isForward ? 1 : -1;
        }
        if (!IsActive)
        {
            return;
        }
        var timeInRun = (float)Math.Min(elapsed - ((double)run * Duration), Duration);
        Show(IsReversed(run) ? Duration - timeInRun : timeInRun, _loopKind == LoopKind.Incremental ? run : 0);
        Call(_onUpdate);
        var wasComplete = IsComplete;
        IsComplete = _time >= Length;
        if (IsComplete && !wasComplete && IsActive)
        {
            Call(_onComplete);
        }
    }

    /// <summary>Returns to the start without calling any callbacks.</summary>
    internal void Reset()
    {
        (_time, _run, IsComplete) = (0, 0, false);
        if (_hasBegun)
        {
            ShowStart();
        }
    }

    internal virtual bool HasLostTarget => Target is EngineObject target && target.IsDestroyed;

    /// <summary>Kills the tweens in a sequence. Other tweens have no parts.</summary>
    private protected virtual void KillParts()
    {
    }

    /// <summary>Whether a run goes from the end value to the start value.</summary>
    private bool IsReversed(int run) => _loopKind == LoopKind.BackAndForth && run % 2 == 1;

    private void Call(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error(error, $"callback of a tween with the target {Target ?? "null"}");
        }
    }

    /// <summary>Pauses the tween at its end or, if it plays backwards, at its start. Kills a completed tween unless it is kept.</summary>
    private void FinishIfOver()
    {
        if (IsComplete && !_isBackwards)
        {
            IsPlaying = false;
            if (!IsKept && TweenSet != null) // a tween in a sequence ends with the sequence
            {
                Kill();
            }
        }
        else if (_isBackwards && _time <= 0)
        {
            IsPlaying = false;
        }
    }
}
