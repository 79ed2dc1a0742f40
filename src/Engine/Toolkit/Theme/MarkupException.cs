namespace Vantor.Engine;

/// <summary>A mistake in a file of the content, such as a skin or the theme.</summary>
public sealed class MarkupException(string file, int line, string message) : Exception($"{file}:{line}: {message}");
