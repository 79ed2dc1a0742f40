namespace Vantor.Engine;

/// <summary>A mistake in a model.</summary>
public sealed class ModelException(int line, string message) : FormatException(message)
{
    /// <summary>Number of the line with the mistake, from 1. The line can also be in the file of another model that this model uses.</summary>
    public int Line { get; } = line;
}
