namespace Vantor.Battle;

/// <summary>A message within a battle.</summary>
public abstract class BaseMsgReference : IReference
{
    /// <summary>Called by a receiver who has an answer.</summary>
    public Action<object?>? resp;

    /// <summary>Before the message is published.</summary>
    public void OnResp(Action<object?> callback) => resp += callback;

    public virtual void Clear() => resp = null;
}
