using Vantor.Game.GameResources.Data;

namespace Vantor.Game.GameResources;

/// <summary>The tables with the assets of buildings, heroes, maps and so on. They are read while the game loads.</summary>
public sealed partial class ResourcesMgr : Sys_Singleton<ResourcesMgr>
{
    /// <summary>The key of a building's model is the id of its kind + (level + 1) × this number.</summary>
    private const int _levelKeyFactor = 1_000_000;

    /// <summary>The models of buildings whose look doesn't depend on the race.</summary>
    public BuildingRes BuildingRes { get; set; } = new();

    /// <summary>The models of buildings in the look of a single race.</summary>
    public BuildingRes BuildingRes_Race { get; set; } = new();

    public GuildBuildingRes GuildBuildingRes { get; set; } = new();

    public HeroRes HeroRes { get; set; } = new();

    /// <summary>The ground of islands and its surroundings.</summary>
    public MapRes MapRes { get; set; } = new();

    /// <summary>The assets for stages of the expedition. Not used yet.</summary>
    public ExpStageRes ExpStageRes { get; set; } = new();

    /// <summary>The detailed hero models, loaded at first use; null if their table is missing. Set this to null to load the table again.</summary>
    public HighModulusHeroRes? HighModulusHeroRes
    {
        get => field ??= SchemeTable.Find<HighModulusHeroRes>("data_game.vantor_ab");
        set;
    }

    /// <summary>Effects, plots and other objects of the 3D world.</summary>
    public NodeRes NodeRes { get; set; } = new();

    public WorldMapRes WorldMapRes { get; set; } = new();

    /// <summary>Returns the key of a building's model at a level.</summary>
    public int GetBuildingIndex(int BuildingId, int Level) => BuildingId + ((Level + 1) * _levelKeyFactor);

    /// <summary>Returns the model of a building at a level, or null.</summary>
    /// <param name="buildingType">0 for the model that all races use, 1 for a model that belongs to a single race. So far, all races use the same models.</param>
    public AssetInfo? GetBuildingAssetInfo(int BuildingId, int Level, int buildingType) => buildingType switch
    {
        0 => BuildingRes.BuildingAssetList.GetValueOrDefault(GetBuildingIndex(BuildingId, Level)),
        1 => BuildingRes_Race.BuildingAssetList.GetValueOrDefault(GetBuildingIndex(BuildingId, Level)),
        _ => null,
    };

    /// <summary>Returns the model of a building on a guild's territory, or null.</summary>
    /// <param name="Level">Counted from 1; 0 until the building is completed.</param>
    public AssetInfo? GetGuildBuildingAssetInfo(int BuildingId, int Level) =>
        GuildBuildingRes.GuildBuildingAssetList.GetValueOrDefault(GetBuildingIndex(BuildingId, Level));

    /// <summary>
    /// Returns the model of a hero. Heroes with a CopyId have another hero's model. So have guest heroes, whom events lend to the player for some days.
    /// </summary>
    public AssetInfo? GetHeroAssetInfo(int HeroId)
    {
        var heroes = SchemeMgr.singleton.GetHeroInfoMgr();
        var real = heroes.GetRealHeroId(HeroId);
        var id = real != 0 ? real : HeroId;
        return HeroRes.HeroAssetList.GetValueOrDefault(heroes.GetHeroBaseInfo(id) is { CopyId: >= 1 } hero ? hero.CopyId : id);
    }

    /// <summary>Returns the detailed model of a hero, or null.</summary>
    public AssetInfo? GetHighModulusHeroAssetInfo(int HeroId) => HighModulusHeroRes?.HeroAssetList.GetValueOrDefault(HeroId);

    /// <summary>Returns the asset for the ground of islands or for its surroundings, or null.</summary>
    /// <param name="MapId">Id of the asset.</param>
    public AssetInfo? GetMapAssetInfo(int MapId) => MapRes.MapAssetList.GetValueOrDefault(MapId);

    public AssetInfo? GetWorldMapAssetInfo(int id) => WorldMapRes.WorldMapAssetList.GetValueOrDefault(id);

    /// <summary>Returns an asset from <see cref="NodeRes"/>. Throws if the id is unknown.</summary>
    public AssetInfo GetNodeInfo(int NodeId) =>
        NodeRes.NodeAssetList.TryGetValue(NodeId, out var asset) ? asset : throw new KeyNotFoundException($"GetNodeInfo: {NodeId} 资源不存在"); // "The asset doesn't exist"

    /// <summary>Creates an object from an asset in <see cref="NodeRes"/>.</summary>
    public static SceneObject GetGrid(int NodeId, Transform? parent = null) => ResourcesManager.Instance.Instantiate(GetInstance().GetNodeInfo(NodeId), parent)!;

    /// <summary>Whether a hero has a model. The caller's dictionary caches the loaded models; a missing model is cached as null.</summary>
    public static bool IsExistHeroAsset(int id, ref Dictionary<int, EngineObject?>? loadedAsset) =>
        IsExist(id, GetInstance().GetHeroAssetInfo(id), loadedAsset);

    private static bool IsExist(int key, AssetInfo? info, Dictionary<int, EngineObject?>? cache)
    {
        if (cache == null || !cache.TryGetValue(key, out var asset))
        {
            asset = info == null ? null : AssetBundleLoader.GetInstance().SyncLoadAsset(info);
            cache?.Add(key, asset);
        }
        return asset != null;
    }
}
