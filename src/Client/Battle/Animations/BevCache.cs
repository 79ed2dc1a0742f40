using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Animations;

/// <summary>The behaviour of a skill or effect, with what is needed to play it. The animation modules cache these records for attacks.</summary>
/// <param name="bevChain">The behaviour; null if the tables don't contain it.</param>
/// <param name="trigger">The trigger that starts the matching animation in the entity's animator; empty for none.</param>
/// <param name="preBevFrames">Number of logic frames before the hit, in which the behaviour can still be interrupted.</param>
/// <param name="postBevFrames">Number of logic frames that the behaviour continues after the hit.</param>
public sealed record BevCache(BevChain? bevChain, string trigger = "", int preBevFrames = 0, int postBevFrames = 0);
