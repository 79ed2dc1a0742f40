namespace Vantor.UI.UIAnimation;

/// <summary>An animation that has started.</summary>
/// <param name="Duraton">Duration in seconds, without the delay before the start; <see cref="float.MaxValue"/> for an endless animation.</param>
/// <param name="RunningId">Id for pausing, reversing or stopping the animation.</param>
public readonly record struct UIAnimationPlayer_Result(float Duraton, int RunningId);
