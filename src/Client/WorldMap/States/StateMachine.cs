namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>A state machine, which is in one state at a time.</summary>
public sealed partial class StateMachine<T> where T : State
{
    private T? _currentState;

    /// <summary>The active state; null before the first. Setting it ends the previous state and starts the new one.</summary>
    public T? currentState
    {
        get => _currentState;
        set
        {
            _currentState?.OnExit();
            _currentState = value;
            currentStateTime = 0;
            value?.OnEnter();
        }
    }

    /// <summary>Seconds since the last change of the state.</summary>
    public double currentStateTime { get; private set; }

    public void OnUpdate(float deltaTime)
    {
        currentStateTime += deltaTime;
        _currentState?.OnUpdate(deltaTime);
    }
}
