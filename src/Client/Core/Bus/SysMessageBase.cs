namespace Vantor.Sys.SysMessage;

/// <summary>A reusable record for a posted message. <see cref="Id"/> is its index in the pool.</summary>
public sealed class SysMessageBase(int id)
{
    public readonly int Id = id;

    /// <summary>The kind of message.</summary>
    public SysMessageTypes MessageId;

    /// <summary>A number that belongs to the message. Its meaning depends on the kind of message; often, 0 means success.</summary>
    public int Result;

    public object? MessageData;
}
