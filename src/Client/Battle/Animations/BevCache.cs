using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Animations;

/// <summary>The behaviour of a skill or effect, with what is needed to play it. The animation modules cache these records for attacks.</summary>
/// <param name="bevChain">The behaviour; null if the tables don't contain it.</param>
/// <param name="trigger">A trigger of the entity's animator; empty for none. Not used: the behaviour itself starts the animation.</param>
/// <param name="preBevFrames">Number of logic frames until the entity strikes or shoots. Only until then, the behaviour can be interrupted.</param>
/// <param name="postBevFrames">Number of logic frames from the strike or shot until the entity can act again. Not used.</param>
public sealed record BevCache(BevChain? bevChain, string trigger = "", int preBevFrames = 0, int postBevFrames = 0);
