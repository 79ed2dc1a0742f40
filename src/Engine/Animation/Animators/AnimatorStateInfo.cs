namespace Vantor.Engine;

/// <summary>The current state of an animator. All values are null or 0 if it has none.</summary>
/// <param name="Hash">A number for the name, from <see cref="Animator.HashOf"/>.</param>
/// <param name="NormalizedTime">How many times the clip has played since the state began, such as 1.5 in the middle of the second time.</param>
/// <param name="Length">Seconds that the clip takes to play once.</param>
public readonly record struct AnimatorStateInfo(string Name, int Hash, float NormalizedTime, float Length);
