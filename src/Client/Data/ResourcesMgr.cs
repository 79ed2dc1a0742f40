using Vantor.ABManager;
using Vantor.Game.GameResources.Data;
using Vantor.Sys;

namespace Vantor.Game.GameResources;

/// <summary>Which asset shows a building, a hero or a map.</summary>
public sealed class ResourcesMgr : Sys_Singleton<ResourcesMgr>
{
    /// <summary>One level of a building takes up this much of a key.</summary>
    private const int _levelKey = 1_000_000;

    public BuildingRes BuildingRes { get; set; } = new();

    public BuildingRes BuildingRes_Race { get; set; } = new();

    public GuildBuildingRes GuildBuildingRes { get; set; } = new();

    public HeroRes HeroRes { get; set; } = new();

    public MapRes MapRes { get; set; } = new();

    public ExpStageRes ExpStageRes { get; set; } = new();

    public NodeRes NodeRes { get; set; } = new();

    public WorldMapRes WorldMapRes { get; set; } = new();

    /// <param name="buildingType">0 for the usual buildings, 1 for those of a race.</param>
    public AssetInfo? GetBuildingAssetInfo(int BuildingId, int Level, int buildingType) => buildingType switch
    {
        0 => BuildingRes.BuildingAssetList.GetValueOrDefault(BuildingId + ((Level + 1) * _levelKey)),
        1 => BuildingRes_Race.BuildingAssetList.GetValueOrDefault(BuildingId + ((Level + 1) * _levelKey)),
        _ => null,
    };

    public AssetInfo? GetHeroAssetInfo(int HeroId) => HeroRes.HeroAssetList.GetValueOrDefault(HeroId);

    /// <summary>An unknown node is an error.</summary>
    public AssetInfo GetNodeInfo(int NodeId) =>
        NodeRes.NodeAssetList.TryGetValue(NodeId, out var asset) ? asset : throw new KeyNotFoundException($"GetNodeInfo: {NodeId} 资源不存在");
}
