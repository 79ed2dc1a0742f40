namespace Vantor.Engine;

/// <summary>A method that is called by its name at a certain time of a clip, in seconds from its start.</summary>
public readonly record struct ClipEvent(float Time, string Method, object? Argument);
