namespace Vantor.Battle;

/// <summary>A message that the receiver can answer.</summary>
public interface IMsgResponse
{
    /// <summary>Adds a callback for the answer. Call this before the message is published.</summary>
    void OnResp(Action<object?> callback);
}
