namespace Vantor.LocalServices;

/// <summary>Another game is running with the same players.</summary>
public sealed class FolderInUseException(string folder, Exception cause) : IOException($"{folder} is in use: {cause.Message}", cause);
