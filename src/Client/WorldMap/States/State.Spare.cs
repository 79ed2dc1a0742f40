namespace Vantor.Game.WorldMap.StateMachine;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class State
{
    /// <summary>At each fixed step, with its seconds.</summary>
    public event Action<float>? onFixedUpdate;

    public virtual void OnFixedUpdate(float deltaTime) => onFixedUpdate?.Invoke(deltaTime);
}
