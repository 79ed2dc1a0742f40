using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>The data of the layer with players' islands, monsters and NPCs.</summary>
public sealed class HomeLayerData(WorldMapData mapData, float chunkSize) : LayerData(mapData, chunkSize, Kinds)
{
    /// <summary>The kinds of units on this layer, in the order in which they are searched.</summary>
    public static ReadOnlySpan<EUnitType> Kinds =>
    [
        EUnitType.Home, EUnitType.NormalMonster, EUnitType.LordMonster, EUnitType.LordGuardMonster, EUnitType.NormalNpc,
        EUnitType.PrivateMonster, EUnitType.SiegeMonster, EUnitType.SiegeNpc, EUnitType.TreasureNpc, EUnitType.TreasureMonster,
    ];

    /// <summary>The player's own data; null while the player's island isn't on this map.</summary>
    public RoleData? self => (GetUnitData(EUnitType.Home, PlayerSys.OwnId) as HomeData)?.role;
}
