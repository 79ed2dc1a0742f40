namespace Vantor.Battle.Components.Events;

/// <summary>A moment of an animation at which <see cref="Struct_DTAnimation.onFinished"/> is called.</summary>
/// <param name="dt">The moment as a share of the animation, from 0 to 1.</param>
/// <param name="idx">The number of the moment, which the callback gets.</param>
public readonly record struct AnimEvent(float dt, int idx);
