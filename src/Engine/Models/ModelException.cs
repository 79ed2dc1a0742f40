namespace Vantor.Engine;

/// <summary>A mistake in a model.</summary>
/// <param name="line">The line of the element with the mistake, in the model's file or in that of a model that it uses.</param>
public sealed class ModelException(int line, string message) : FormatException(message)
{
    public int Line { get; } = line;
}
