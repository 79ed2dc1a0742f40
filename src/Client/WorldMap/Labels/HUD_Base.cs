namespace Vantor.Game.WorldMap;

/// <summary>A label of a unit.</summary>
public abstract class HUD_Base : Component
{
}
