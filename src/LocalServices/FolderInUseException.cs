namespace Vantor.LocalServices;

/// <summary>Thrown when another running game uses the same folder for its servers.</summary>
public sealed class FolderInUseException(string folder, Exception cause) : IOException($"{folder} is in use: {cause.Message}", cause);
