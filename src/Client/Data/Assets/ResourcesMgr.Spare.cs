using Vantor.Game.GameResources.Data;

namespace Vantor.Game.GameResources;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ResourcesMgr
{
    public SoldierRes SoldierRes { get; set; } = new();

    public SkillRes SkillRes { get; set; } = new();

    public AnimationModuleRes AnimRes { get; set; } = new();

    public AssetInfo? GetSoldierAssetInfo(int SoldierId) => SoldierRes.SoldierAssetList.GetValueOrDefault(SoldierId);

    public AssetInfo? GetSkillAssetInfo(int SkillId) => SkillRes.SkillAssetList.GetValueOrDefault(SkillId);

    /// <summary>Returns the asset for a stage of the expedition, or null.</summary>
    public AssetInfo? GetExpStageAssetInfo(int ExpStageId) => ExpStageRes.ExpStageAssetList.GetValueOrDefault(ExpStageId);

    public void AddBuildingAssetInfo(int BuildingId, int Level, AssetInfo info) =>
        BuildingRes.BuildingAssetList[GetBuildingIndex(BuildingId, Level)] = info;

    public void AddGuildBuildingAssetInfo(int BuildingId, int Level, AssetInfo info) =>
        GuildBuildingRes.GuildBuildingAssetList[GetBuildingIndex(BuildingId, Level)] = info;

    public void AddHeroAssetInfo(int HeroId, AssetInfo info) => HeroRes.HeroAssetList[HeroId] = info;

    /// <summary>Sets the detailed model of a hero, for screens that show the hero close up.</summary>
    public void AddHighModulusHeroAssetInfo(int HeroId, AssetInfo info) => (HighModulusHeroRes ??= SchemeTable.CreateEmpty<HighModulusHeroRes>()).HeroAssetList[HeroId] = info;

    public void AddSoldierAssetInfo(int SoldierId, AssetInfo info) => SoldierRes.SoldierAssetList[SoldierId] = info;

    public void AddSkillAssetInfo(int SkillId, AssetInfo info) => SkillRes.SkillAssetList[SkillId] = info;

    public void AddMapAssetInfo(int MapId, AssetInfo info) => MapRes.MapAssetList[MapId] = info;

    public void AddExpStageAssetInfo(int ExpStageId, AssetInfo info) => ExpStageRes.ExpStageAssetList[ExpStageId] = info;

    /// <summary>Sets the asset of an effect, a plot or another object of the 3D world.</summary>
    public void AddNodeAssetInfo(int NodeId, AssetInfo info) => NodeRes.NodeAssetList[NodeId] = info;

    public void AddWorldMapAssetInfo(int id, AssetInfo info) => WorldMapRes.WorldMapAssetList[id] = info;

    public void AddAnimRes(string id, AnimModule module) => AnimRes.unitInfos.Add(id, module);

    /// <summary>
    /// Whether a building has a model at this level. The caller's dictionary caches the loaded models; a missing model is cached as null.
    /// </summary>
    public static bool IsExistBuildAsset(int id, int lv, ref Dictionary<int, EngineObject?>? loadedAsset) =>
        IsExist(lv + (id * 10_000), GetInstance().GetBuildingAssetInfo(id, lv, buildingType: 0), loadedAsset);
}
