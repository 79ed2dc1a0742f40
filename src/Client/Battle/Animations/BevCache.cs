using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Animations;

/// <summary>The behaviour of a skill.</summary>
/// <param name="trigger">What the animator hears with it.</param>
/// <param name="preBevFrames">For so many logic frames it can still be broken off.</param>
/// <param name="postBevFrames">So many are left when it has struck.</param>
public sealed record BevCache(BevChain? bevChain, string trigger = "", int preBevFrames = 0, int postBevFrames = 0);
