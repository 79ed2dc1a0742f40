namespace Vantor.LocalServices;

/// <summary>Thrown when another game uses the same folder of players.</summary>
public sealed class FolderInUseException(string folder, Exception cause) : IOException($"{folder} is in use: {cause.Message}", cause);
