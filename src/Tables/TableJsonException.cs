namespace Vantor.Data.Scheme;

/// <summary>Thrown when the text of a table is invalid. The message starts with the file, the line and the row.</summary>
public sealed class TableJsonException(string message, Exception? cause = null) : Exception(message, cause);
