namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>One of the things that somebody can be doing. Others may listen to when it begins and ends.</summary>
public abstract partial class State
{
    public event Action? onEnter;

    public event Action? onExit;

    /// <summary>It has been told anew what to do; also while it goes on.</summary>
    public event Action? onSetParam;

    /// <summary>Each frame, with its seconds.</summary>
    public event Action<float>? onUpdate;

    public virtual void OnEnter() => onEnter?.Invoke();

    public virtual void OnExit() => onExit?.Invoke();

    public virtual void OnUpdate(float deltaTime) => onUpdate?.Invoke(deltaTime);

    protected void TellSetParam() => onSetParam?.Invoke();
}
