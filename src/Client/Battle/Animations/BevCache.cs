using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Animations;

/// <summary>The behaviour of a skill or effect, with what is needed to play it.</summary>
/// <param name="trigger">The trigger that belongs to it in the entity's animator.</param>
/// <param name="preBevFrames">Number of logic frames in which it can still be interrupted.</param>
/// <param name="postBevFrames">Number of logic frames that follow after the hit.</param>
public sealed record BevCache(BevChain? bevChain, string trigger = "", int preBevFrames = 0, int postBevFrames = 0);
