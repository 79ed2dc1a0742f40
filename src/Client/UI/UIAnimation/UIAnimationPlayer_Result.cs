namespace Vantor.UI.UIAnimation;

/// <summary>An animation that has begun.</summary>
/// <param name="Duraton">Seconds; the largest number for an endless one.</param>
/// <param name="RunningId">By this it is paused, reversed or stopped.</param>
public readonly record struct UIAnimationPlayer_Result(float Duraton, int RunningId);
