namespace Vantor.Game.WorldMap;

/// <summary>A behaviour of a unit's view that is being played.</summary>
public sealed class BehavioursChain
{
}
