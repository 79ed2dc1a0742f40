namespace Vantor.Engine;

/// <summary>The value at a time, in seconds from the clip's start: one to four numbers, or a text, which can be the name of a colour.</summary>
public readonly record struct ClipKey(float Time, Vector4 Numbers, string? Text = null);
