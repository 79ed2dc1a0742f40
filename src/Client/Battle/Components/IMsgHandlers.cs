namespace Vantor.Battle.Components;

internal interface IMsgHandlers
{
    void Clear();

    /// <param name="message">The message, in the layout of its record.</param>
    void Tell(ReadOnlySpan<byte> message);
}
