namespace Vantor.Sys.SysMessage;

/// <summary>A reusable record for a posted message. <see cref="Id"/> is its index in the pool.</summary>
public sealed class SysMessageBase(int id)
{
    public readonly int Id = id;
    public SysMessageTypes MessageId;
    public int Result;
    public object? MessageData;
}
