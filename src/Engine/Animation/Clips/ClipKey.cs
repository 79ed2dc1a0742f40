namespace Vantor.Engine;

/// <summary>A value in a clip, and its time in seconds from the clip's start. The value is one to four numbers, or a text such as a colour's name.</summary>
public readonly record struct ClipKey(float Time, Vector4 Numbers, string? Text = null);
