namespace Vantor.Battle.Components;

/// <summary>What the <see cref="MsgHandlers{T}"/> of all kinds of messages have in common, so that a single table can contain them.</summary>
internal interface IMsgHandlers
{
    /// <summary>Removes all handlers.</summary>
    void Clear();

    /// <summary>Calls all handlers.</summary>
    /// <param name="message">The bytes of the message's struct.</param>
    void Dispatch(ReadOnlySpan<byte> message);
}
