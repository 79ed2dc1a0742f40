namespace Vantor.SDK;

/// <summary>Base class of the targets to which the SDK's log is written. Its methods are called on any thread.</summary>
internal abstract class AbstractLogWriter
{
    /// <summary>Whether entries of this priority are written to the target.</summary>
    public abstract bool IsLoggable(Priority priority);

    /// <param name="trace">The exception and its stack trace; empty if there is none.</param>
    public abstract void Write(Priority priority, string tag, string message, string trace);
}
