namespace Vantor.Engine;

/// <summary>A call of a method by its name, at a time in seconds from the clip's start.</summary>
public readonly record struct ClipEvent(float Time, string Method, object? Argument);
