namespace Vantor.SDK;

/// <summary>A place where the SDK's lines go. Called on any thread.</summary>
internal abstract class AbstractLogWriter
{
    /// <summary>Whether somebody reads such lines there.</summary>
    public abstract bool IsLoggable(Priority priority);

    /// <param name="trace">What was thrown, and where; empty for everything else.</param>
    public abstract void Write(Priority priority, string tag, string message, string trace);
}
