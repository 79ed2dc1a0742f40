using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Everybody on the map.</summary>
public sealed class HomeLayerData(WorldMapData mapData, float chunkSize) : LayerData(mapData, chunkSize, Kinds)
{
    /// <summary>In the order in which they are searched.</summary>
    public static ReadOnlySpan<EUnitType> Kinds =>
    [
        EUnitType.Home, EUnitType.NormalMonster, EUnitType.LordMonster, EUnitType.LordGuardMonster, EUnitType.NormalNpc,
        EUnitType.PrivateMonster, EUnitType.SiegeMonster, EUnitType.SiegeNpc, EUnitType.TreasureNpc, EUnitType.TreasureMonster,
    ];

    /// <summary>The player himself; null while his home isn't on this map.</summary>
    public RoleData? self => (GetUnitData(EUnitType.Home, PlayerSys.OwnId) as HomeData)?.role;
}
