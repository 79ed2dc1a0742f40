namespace Vantor.Engine;

/// <summary>
/// Animates an object and its descendants with the clips of a controller's states. When the object is activated again, the animator
/// starts over with the first state and the default parameters.
/// </summary>
[ForContent]
public sealed partial class Animator : Component
{
    public float Speed = 1;

    /// <summary>Whether clips may also move and turn the animator's own object, not only its descendants.</summary>
    public bool RootMotion = true;

    [Saved] private AnimatorController? _controller;

    private readonly Dictionary<AnimatorState, StateBehaviour[]> _behaviours = [];
    private float[] _parameterValues = [];
    private AnimatorState? _state;
    /// <summary>The state that <see cref="Play"/> has asked for, until the next update.</summary>
    private AnimatorState? _requestedState;

    /// <summary>Seconds of the clip that have been played since the state began.</summary>
    private double _time;
    /// <summary>Seconds until the values have blended over from the previous state.</summary>
    private float _fade;

    /// <summary>The states and clips to play. A new controller starts with its first state; null stops all animation.</summary>
    public AnimatorController? Controller
    {
        get => _controller;
        set
        {
            LeaveState();
            _controller = value;
            _parameterValues = [];
            _behaviours.Clear();
            if (IsActive)
            {
                EnterFirstState();
            }
        }
    }

    public AnimatorStateInfo State => _state == null ? default
        : new AnimatorStateInfo(_state.Name, _state.Hash, (float)(_time / _state.Length), _state.Length);

    public IReadOnlyList<AnimatorParameter> Parameters => _controller == null ? [] : _controller.Parameters;

    public IReadOnlyList<AnimationClip> Clips => _controller == null ? [] : _controller.Clips;

    /// <summary>Returns a number for the name of a state, which is the same on every device.</summary>
    public static int HashOf(string name)
    {
        var hash = 2166136261u; // this number and the factor below are those of the FNV-1a hash
        foreach (var letter in name)
        {
            hash = (hash ^ letter) * 16777619;
        }
        return (int)hash;
    }

    /// <summary>Returns this animator's behaviour of a type, from the first state that has one, or null.</summary>
    public T? GetBehaviour<T>() where T : StateBehaviour =>
        _controller == null ? null : _controller.States.SelectMany(BehavioursOf).OfType<T>().FirstOrDefault();

    /// <summary>Returns the value of a parameter, or 0 if the controller doesn't have it.</summary>
    public float GetFloat(string name) => IndexOf(name) is >= 0 and var index ? _parameterValues[index] : 0;

    /// <summary>Sets a parameter. Does nothing if the controller doesn't have it.</summary>
    public void SetFloat(string name, float value)
    {
        if (IndexOf(name) is >= 0 and var index)
        {
            _parameterValues[index] = value;
        }
    }

    public void SetInteger(string name, int value) => SetFloat(name, value);

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    /// <summary>Sets a trigger. It stays set until a transition uses it.</summary>
    public void SetTrigger(string name) => SetFloat(name, 1);

    public void ResetTrigger(string name) => SetFloat(name, 0);

    /// <summary>Changes to a state when the frame's animations are updated. Does nothing if the state is unknown.</summary>
    public void Play(string state)
    {
        if (_controller != null)
        {
            _requestedState = _controller.FindState(state) ?? _requestedState;
        }
    }

    protected override void Activated()
    {
        Animators.Add(this);
        EnterFirstState();
    }

    protected override void Deactivated()
    {
        Animators.Remove(this);
        LeaveState();
    }

    internal void Advance(float seconds)
    {
        if (_state == null || _controller == null)
        {
            return;
        }
        seconds *= Speed * _state.Speed * (_state.SpeedParameter == "" ? 1 : GetFloat(_state.SpeedParameter));
        var from = _time;
        _time += seconds;
        SendEvents(_state, from, _time);
        if (_requestedState != null)
        {
            EnterState(_requestedState, fade: 0);
        }
        else if (FindTransition() is { } transition && _controller.FindState(transition.State) is { } next)
        {
            ResetTriggersOf(transition);
            EnterState(next, transition.Fade);
        }
        UpdateTargets(seconds);
    }

    private int IndexOf(string parameter) => _controller == null || _parameterValues.Length == 0 ? -1 : _controller.IndexOf(parameter);

    private void EnterFirstState()
    {
        if (_controller != null && _controller.States.Count > 0)
        {
            _parameterValues = [.. _controller.Parameters.Select(static parameter => parameter.Default)];
            EnterState(_controller.States[0], fade: 0);
        }
    }

    private void EnterState(AnimatorState state, float fade)
    {
        var previous = _state;
        (_state, _requestedState, _time, _fade) = (state, null, 0, fade);
        DriveTargets(state.Clip); // the values that the clip animates
        foreach (var behaviour in previous == null ? [] : BehavioursOf(previous))
        {
            behaviour.Left(this);
        }
        foreach (var behaviour in BehavioursOf(state))
        {
            behaviour.Entered(this);
        }
        SendEvents(state, -1, 0); // events at the very start of the clip
    }

    private void LeaveState()
    {
        var previous = _state;
        (_state, _requestedState) = (null, null);
        RestoreTargets();
        foreach (var behaviour in previous == null ? [] : BehavioursOf(previous))
        {
            behaviour.Left(this);
        }
    }

    private StateBehaviour[] BehavioursOf(AnimatorState state)
    {
        if (state.Behaviours.Count == 0)
        {
            return [];
        }
        if (!_behaviours.TryGetValue(state, out var behaviours))
        {
            _behaviours.Add(state, behaviours = [.. state.Behaviours.Select(static make => make())]);
        }
        return behaviours;
    }

    /// <summary>Returns the transition that is due now, or null. Those from any state come first.</summary>
    private AnimatorTransition? FindTransition()
    {
        if (_state == null || _controller == null)
        {
            return null; // an event of the clip has stopped the animation
        }
        return FindTransition(_controller.FromAny, _state, isFromAny: true) ?? FindTransition(_state.Transitions, _state, isFromAny: false);
    }

    /// <summary>Returns the first transition whose conditions hold, or null.</summary>
    private AnimatorTransition? FindTransition(IReadOnlyList<AnimatorTransition> transitions, AnimatorState state, bool isFromAny)
    {
        for (var i = 0; i < transitions.Count; i++)
        {
            var transition = transitions[i];
            // After is the number of times that the clip must have run. A transition with neither conditions nor After never happens.
            if (_time / state.Length < transition.After || (transition.Conditions.Length == 0 && transition.After <= 0))
            {
                continue;
            }
            var (holds, hasTrigger) = (true, false);
            foreach (var condition in transition.Conditions)
            {
                var index = IndexOf(condition.Parameter);
                holds &= index >= 0 && condition.Holds(_parameterValues[index]);
                hasTrigger |= index >= 0 && Parameters[index].Kind == AnimatorParameterKind.Trigger;
            }
            // A transition from any state can only restart the current state by a trigger. Other conditions would restart the state in every frame.
            if (holds && (!isFromAny || hasTrigger || transition.State != state.Name))
            {
                return transition;
            }
        }
        return null;
    }

    private void ResetTriggersOf(AnimatorTransition transition)
    {
        foreach (var condition in transition.Conditions)
        {
            if (Parameters[IndexOf(condition.Parameter)].Kind == AnimatorParameterKind.Trigger)
            {
                ResetTrigger(condition.Parameter);
            }
        }
    }

    /// <summary>Calls the clip's events between two times, in each run of the clip. The times are seconds since the state began.</summary>
    /// <param name="from">Events at exactly this time aren't called.</param>
    /// <param name="to">Events at exactly this time are called.</param>
    private void SendEvents(AnimatorState state, double from, double to)
    {
        if (state.Clip == null || state.Clip.Events.Count == 0 || to <= from)
        {
            return;
        }
        var clip = state.Clip;
        var lastRun = clip.IsLooping ? (int)(to / state.Length) : 0;
        for (var run = clip.IsLooping ? (int)(Math.Max(from, 0) / state.Length) : 0; run <= lastRun; run++)
        {
            for (var i = 0; i < clip.Events.Count; i++)
            {
                var call = clip.Events[i];
                var time = (run * (double)state.Length) + call.Time;
                if (time > from && time <= to && ReferenceEquals(_state, state))
                {
                    Owner.SendMessage(call.Method, call.Argument);
                }
            }
        }
    }
}
