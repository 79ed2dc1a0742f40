namespace Vantor.Game.WorldMap.StateMachine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class State
{
    /// <summary>Raised at each fixed step; the argument is the step's length in seconds.</summary>
    public event Action<float>? onFixedUpdate;

    public virtual void OnFixedUpdate(float deltaTime) => onFixedUpdate?.Invoke(deltaTime);
}
