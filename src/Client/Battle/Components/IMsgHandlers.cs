namespace Vantor.Battle.Components;

/// <summary>The handlers for one kind of message from the battle rules, whatever its record is.</summary>
internal interface IMsgHandlers
{
    void Clear();

    /// <param name="message">The message, in the layout of its record.</param>
    void Dispatch(ReadOnlySpan<byte> message);
}
