namespace Vantor.Game.WorldMap;

/// <summary>What a map file says. So far none can be read.</summary>
public sealed class WorldMapData
{
    public bool ReadData(BinaryReader reader) => false;
}
