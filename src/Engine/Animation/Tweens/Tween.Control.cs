namespace Vantor.Engine;

/// <content>The part of the tween that runs it, and that starts, stops and ends it.</content>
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

    internal static void RunAutomatic() => _automatic.Advance(Time.Delta);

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

    /// <summary>Goes to a time since the start, with the delay included. Calls the callbacks that are due.</summary>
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
        var loop = Duration <= 0 ? Math.Max(_loops, 1) - 1 : (int)Math.Min(elapsed / Duration, _loops < 0 ? int.MaxValue : _loops - 1);
        // Ends the runs that have passed since the last call. This only matters for sequences, which show the last moment of each run.
        while (_loop != loop && IsActive)
        {
            var isForward = _loop < loop;
            var isBackAndForth = _loopKind == LoopKind.BackAndForth;
            var isRunReversed = isBackAndForth && _loop % 2 == 1;
            // A run ends at its start if exactly one of these is true: it is played in reverse, or the tween moves backwards.
            CrossLoop(edge: isRunReversed == isForward ? 0 : Duration, jumps: !isBackAndForth);
            _loop += isForward ? 1 : -1;
        }
        if (!IsActive)
        {
            return;
        }
        var timeInRun = (float)Math.Min(elapsed - ((double)loop * Duration), Duration);
        var isReversed = _loopKind == LoopKind.BackAndForth && loop % 2 == 1;
        Show(isReversed ? Duration - timeInRun : timeInRun, _loopKind == LoopKind.Incremental ? loop : 0);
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
        (_time, _loop, IsComplete) = (0, 0, false);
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

    /// <summary>Called after each step. Pauses the tween if it has arrived, and ends it if it is complete and not kept.</summary>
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
