using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Animations;

/// <summary>The behaviour of a skill.</summary>
/// <param name="preBevFrames">For so many logic frames it can still be broken off.</param>
public sealed record BevCache(BevChain? bevChain, int preBevFrames);
