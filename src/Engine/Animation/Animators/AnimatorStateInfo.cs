namespace Vantor.Engine;

/// <summary>The current state of an animator.</summary>
/// <param name="Hash">A number for the name, from <see cref="Animator.HashOf"/>.</param>
/// <param name="NormalizedTime">Number of runs of the clip since the state began. It continues past 1.</param>
/// <param name="Length">Seconds of one run of the clip.</param>
public readonly record struct AnimatorStateInfo(string Name, int Hash, float NormalizedTime, float Length);
