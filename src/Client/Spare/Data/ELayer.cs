namespace Vantor.Game.WorldMap;

/// <summary>The layers of the world map.</summary>
public enum ELayer
{
    None = 0,
    Terrain = 1,
    /// <summary>Territories of guilds.</summary>
    Union = 2,
    /// <summary>Players' islands, monsters and NPCs.</summary>
    Home = 3,
}
