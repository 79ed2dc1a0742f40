namespace Vantor.Battle;

/// <summary>Base class of all messages that the parts of a battle send each other. The <see cref="ReferencePool"/> reuses frequent ones.</summary>
public abstract class BaseMsgReference : IReference, IMsgResponse
{
    /// <summary>Callback for the receiver's answer; null if the sender doesn't need one.</summary>
    public Action<object?>? resp;

    public virtual void OnResp(Action<object?> callback) => resp += callback;

    public virtual void Clear() => resp = null;
}
