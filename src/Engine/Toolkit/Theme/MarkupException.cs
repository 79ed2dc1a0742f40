namespace Vantor.Engine;

/// <summary>A mistake in a skin or the theme, with its file and line.</summary>
public sealed class MarkupException(string file, int line, string message) : Exception($"{file}:{line}: {message}");
