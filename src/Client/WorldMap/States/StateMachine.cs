namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>Is in one state at a time.</summary>
public sealed partial class StateMachine<T> where T : State
{
    private T? _currentState;

    /// <summary>Setting it ends the state before. It is current already while it begins.</summary>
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

    /// <summary>Seconds since the last change.</summary>
    public double currentStateTime { get; private set; }

    public void OnUpdate(float deltaTime)
    {
        currentStateTime += deltaTime;
        _currentState?.OnUpdate(deltaTime);
    }
}
