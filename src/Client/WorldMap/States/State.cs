namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>A state of a state machine, with events for its start, its updates and its end.</summary>
public abstract partial class State
{
    public event Action? onEnter;

    public event Action? onExit;

    /// <summary>Raised when the state gets new parameters, which is also possible while it is active. Only <see cref="MoveState"/> raises it.</summary>
    public event Action? onSetParam;

    /// <summary>Raised every frame; the argument is the frame's length in seconds.</summary>
    public event Action<float>? onUpdate;

    public virtual void OnEnter() => onEnter?.Invoke();

    public virtual void OnExit() => onExit?.Invoke();

    public virtual void OnUpdate(float deltaTime) => onUpdate?.Invoke(deltaTime);

    protected void NotifyParamSet() => onSetParam?.Invoke();
}
