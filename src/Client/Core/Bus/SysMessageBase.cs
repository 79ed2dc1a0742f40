namespace Vantor.Sys.SysMessage;

/// <summary>One record of the pool of posted messages; <see cref="Id"/> is its place there.</summary>
public sealed class SysMessageBase(int id)
{
    public readonly int Id = id;
    public SysMessageTypes MessageId;
    public int Result;
    public object? MessageData;
}
