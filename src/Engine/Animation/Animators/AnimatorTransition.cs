namespace Vantor.Engine;

/// <summary>A way to another state.</summary>
/// <param name="After">Runs of the clip that must be over first, 1 being its end.</param>
/// <param name="Fade">Seconds over which values go over.</param>
public sealed record AnimatorTransition(string State, AnimatorCondition[] Conditions, float After = 0, float Fade = 0);
