namespace Vantor.Battle;

/// <summary>Whoever receives it can answer.</summary>
public interface IMsgResponse
{
    /// <summary>Before the message is published.</summary>
    void OnResp(Action<object?> callback);
}
