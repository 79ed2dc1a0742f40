namespace Vantor.Engine;

/// <summary>
/// A transition to another state, which happens when all conditions hold. Without conditions, it only happens if
/// <paramref name="After"/> is more than 0.
/// </summary>
/// <param name="After">Number of runs of the clip that must be over before the transition; 1 is the end of the clip.</param>
/// <param name="Fade">Seconds, at normal speed, in which the values blend over to the new state.</param>
public sealed record AnimatorTransition(string State, AnimatorCondition[] Conditions, float After = 0, float Fade = 0);
