namespace Vantor.Battle.Components.Events;

/// <summary>A moment during an animation. <see cref="Struct_DTAnimation.onFinished"/> is called then, although the animation goes on.</summary>
/// <param name="dt">The moment as a share of the animation, from 0 to 1.</param>
/// <param name="idx">The number of the moment, which the callback gets.</param>
public readonly record struct AnimEvent(float dt, int idx);
