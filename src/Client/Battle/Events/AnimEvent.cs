namespace Vantor.Battle.Components.Events;

/// <summary>A moment of an animation that is to be reported.</summary>
/// <param name="dt">The moment as a share of the animation, from 0 to 1.</param>
/// <param name="idx">The number with which the moment is reported.</param>
public readonly record struct AnimEvent(float dt, int idx);
