namespace Vantor.Engine;

/// <summary>A call by name at a moment of a clip.</summary>
public readonly record struct ClipEvent(float Time, string Method, object? Argument);
