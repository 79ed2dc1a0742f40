namespace Vantor.Data.Scheme;

/// <summary>A table's text is wrong. The message starts with file, line and row.</summary>
public sealed class TableJsonException(string message, Exception? cause = null) : Exception(message, cause);
