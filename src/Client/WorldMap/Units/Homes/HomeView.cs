namespace Vantor.Game.WorldMap;

/// <summary>A home as an island with its castle.</summary>
public sealed class HomeView : UnitView
{
}
