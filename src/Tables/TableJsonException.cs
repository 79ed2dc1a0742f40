namespace Vantor.Data.Scheme;

/// <summary>Thrown when the text of a table is invalid. The message starts with the file and the line.</summary>
public sealed class TableJsonException(string message, Exception? cause = null) : Exception(message, cause);
