namespace Vantor.SDK;

/// <summary>The importance of an entry in the SDK's log.</summary>
internal enum Priority
{
    Info,
    Warn,
    Error,
    Exception,
}
