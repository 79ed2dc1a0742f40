namespace Vantor.Battle;

/// <summary>A message within a battle.</summary>
public abstract class BaseMsgReference : IReference, IMsgResponse
{
    /// <summary>Called by a receiver who has an answer.</summary>
    public Action<object?>? resp;

    public virtual void OnResp(Action<object?> callback) => resp += callback;

    public virtual void Clear() => resp = null;
}
