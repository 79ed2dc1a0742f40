namespace Vantor.Engine;

/// <summary>A value with which the game controls an animator. Bools and triggers are 0 or 1.</summary>
public sealed record AnimatorParameter(string Name, AnimatorParameterKind Kind, float Default = 0);
