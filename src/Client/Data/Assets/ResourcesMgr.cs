using Vantor.Game.GameResources.Data;

namespace Vantor.Game.GameResources;

/// <summary>Which asset shows a building, a hero, a map and so on. The tables are handed over while the game loads.</summary>
public sealed partial class ResourcesMgr : Sys_Singleton<ResourcesMgr>
{
    /// <summary>One level of a building takes up this much of a key.</summary>
    private const int _levelKey = 1_000_000;

    public BuildingRes BuildingRes { get; set; } = new();

    public BuildingRes BuildingRes_Race { get; set; } = new();

    public GuildBuildingRes GuildBuildingRes { get; set; } = new();

    public HeroRes HeroRes { get; set; } = new();

    public MapRes MapRes { get; set; } = new();

    public ExpStageRes ExpStageRes { get; set; } = new();

    /// <summary>The detailed models. Their table is looked for when it is asked for, until it is there, and again after it was set to null.</summary>
    public HighModulusHeroRes? HighModulusHeroRes
    {
        get => field ??= SchemeTable.Find<HighModulusHeroRes>("data_game.vantor_ab");
        set;
    }

    public NodeRes NodeRes { get; set; } = new();

    public WorldMapRes WorldMapRes { get; set; } = new();

    public int GetBuildingIndex(int BuildingId, int Level) => BuildingId + ((Level + 1) * _levelKey);

    /// <param name="buildingType">0 for the usual buildings, 1 for those of a race.</param>
    public AssetInfo? GetBuildingAssetInfo(int BuildingId, int Level, int buildingType) => buildingType switch
    {
        0 => BuildingRes.BuildingAssetList.GetValueOrDefault(GetBuildingIndex(BuildingId, Level)),
        1 => BuildingRes_Race.BuildingAssetList.GetValueOrDefault(GetBuildingIndex(BuildingId, Level)),
        _ => null,
    };

    public AssetInfo? GetGuildBuildingAssetInfo(int BuildingId, int Level) =>
        GuildBuildingRes.GuildBuildingAssetList.GetValueOrDefault(GetBuildingIndex(BuildingId, Level));

    /// <summary>A limited hero looks like the one for whom he stands, and some heroes share a model.</summary>
    public AssetInfo? GetHeroAssetInfo(int HeroId)
    {
        var heroes = SchemeMgr.singleton.GetHeroInfoMgr();
        var real = heroes.GetRealHeroId(HeroId);
        var id = real != 0 ? real : HeroId;
        return HeroRes.HeroAssetList.GetValueOrDefault(heroes.GetHeroBaseInfo(id) is { CopyId: >= 1 } hero ? hero.CopyId : id);
    }

    public AssetInfo? GetHighModulusHeroAssetInfo(int HeroId) => HighModulusHeroRes?.HeroAssetList.GetValueOrDefault(HeroId);

    public AssetInfo? GetMapAssetInfo(int MapId) => MapRes.MapAssetList.GetValueOrDefault(MapId);

    public AssetInfo? GetWorldMapAssetInfo(int id) => WorldMapRes.WorldMapAssetList.GetValueOrDefault(id);

    /// <summary>An unknown node is an error.</summary>
    public AssetInfo GetNodeInfo(int NodeId) =>
        NodeRes.NodeAssetList.TryGetValue(NodeId, out var asset) ? asset : throw new KeyNotFoundException($"GetNodeInfo: {NodeId} 资源不存在");

    /// <summary>A new object of a node.</summary>
    public static SceneObject GetGrid(int NodeId, Transform? parent = null) => ResourcesManager.Instance.Instantiate(GetInstance().GetNodeInfo(NodeId), parent, false)!;

    /// <summary>Whether a hero has a model. The caller's map remembers what was loaded, and what there isn't.</summary>
    public static bool IsExistHeroAsset(int id, ref Dictionary<int, EngineObject?>? loadedAsset) =>
        IsExist(id, GetInstance().GetHeroAssetInfo(id), loadedAsset);

    private static bool IsExist(int key, AssetInfo? info, Dictionary<int, EngineObject?>? known)
    {
        if (known == null || !known.TryGetValue(key, out var asset))
        {
            asset = info == null ? null : AssetBundleLoader.GetInstance().SyncLoadAsset(info);
            known?.Add(key, asset);
        }
        return asset != null;
    }
}
