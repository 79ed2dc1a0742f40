namespace Vantor.Battle.Components.Events;

/// <summary>A point of an animation.</summary>
/// <param name="dt">Its share of the whole.</param>
/// <param name="idx">The number under which it is told.</param>
public readonly record struct AnimEvent(float dt, int idx);
