namespace Vantor.Engine;

/// <summary>The value at a certain time of a clip: one to four numbers, or a text, which can be the name of a colour.</summary>
public readonly record struct ClipKey(float Time, Vector4 Numbers, string? Text = null);
