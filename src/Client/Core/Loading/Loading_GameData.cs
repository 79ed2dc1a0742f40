using System.Collections;
using Vantor.Data.Scheme.Info.BattleEvent;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Data.UI;
using Vantor.Game.GameResources;
using Vantor.Game.GameResources.Data;
using Vantor.UI.UIAnimation;
using Vantor.UI.UIEffect;

namespace Vantor.Controller.Loading;

/// <summary>Reads the design tables and fonts that the game needs before it connects, ten at a time.</summary>
public sealed class Loading_GameData : ILoadingStatus
{
    private const string _scheme = SchemeTable.Bundle;
    private const string _game = "data_game.vantor_ab";
    private const string _ui = "data_ui.vantor_ab";

    private const int LoadTaskCount = 10;

    private LoadingStatus2 _LoadingStatus2;
    private int LoadIndex;
    private int LoadedCount;
    private IReadOnlyList<IEnumerator> LoadDataList = [];

    /// <summary>Loads the bundles and then all tables, for scenes without a loading screen.</summary>
    public static IEnumerator LoadBundlesAndTables()
    {
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
        yield return LoadTables();
    }

    /// <summary>Loads all tables in one go, even if they are already loaded.</summary>
    public static IEnumerator LoadTables()
    {
        var tables = new Loading_GameData();
        while (tables.GetLoadingStatus() != LoadingStatus2.Loading_Over)
        {
            yield return tables.DoLoad();
        }
    }

    public int GetLoadTaskCount() => LoadTaskCount;

    public LoadingStatus2 GetLoadingStatus() => _LoadingStatus2;

    public LoadingStatus GetStatus() => LoadingStatus.GetGameData;

    public int GetLoadingRat() => LoadDataList.Count == 0 ? 0 : LoadedCount * 100 / LoadDataList.Count;

    public void StopLoad()
    {
        LoadIndex = 0;
        LoadedCount = 0;
    }

    public IEnumerator DoLoad()
    {
        if (LoadIndex == 0)
        {
            LoadDataList = ListTasks();
        }
        if (LoadIndex == LoadDataList.Count)
        {
            yield break;
        }
        _LoadingStatus2 = LoadingStatus2.Loading_Working;
        yield return LoadDataList[LoadIndex++];
        LoadedCount++;
        if (LoadedCount == LoadDataList.Count)
        {
            _LoadingStatus2 = LoadingStatus2.Loading_Over;
            SchemeTable.Unload();
        }
        else if (LoadedCount % LoadTaskCount == 0)
        {
            _LoadingStatus2 = LoadingStatus2.Loading_Break;
        }
    }

    private static IReadOnlyList<IEnumerator> ListTasks()
    {
        var scheme = SchemeMgr.singleton;
        var resources = ResourcesMgr.GetInstance();
        var texts = GameStringMgr.GetInstance();
        return
        [
            LoadTable<BuildingInfoList>(_scheme, scheme.SetBuildingInfoList),
            LoadTable<HeroInfoList>(_scheme, scheme.SetHeroInfoList),
            LoadTable<GameString>($"data_language_{texts.CurLanguage}.vantor_ab", texts.SetGameString),
            LoadTable<BuildingRes>(_game, table => resources.BuildingRes = table),
            LoadTable<BuildingRes>(_game, table => resources.BuildingRes_Race = table, 1),
            LoadTable<HeroRes>(_game, table => resources.HeroRes = table),
            LoadTable<SkillInfoList>(_scheme, scheme.SetSkillInfoList),
            LoadTable<SummonerList>(_scheme, scheme.SetSummonerInfoList),
            LoadTable<BevFile>(_scheme, scheme.SetBevFileList),
            LoadTable<AnimationModuleRes>(_scheme, scheme.SetAnimModuleInfoList),
            LoadFont("MSYH.TTC", "msyh"),
            LoadFont("MSYHBD.TTC", "msyh_b"),
            LoadFont("num_156.fontsettings", "num_156"),
            LoadFont("num_157.fontsettings", "num_157"),
            LoadFont("num_158.fontsettings", "num_158"),
            LoadTable<MapInfoList>(_scheme, scheme.SetMapInfoList),
            LoadTable<MapRes>(_game, table => resources.MapRes = table),
            LoadTable<ExpStageRes>(_game, table => resources.ExpStageRes = table),
            LoadTable<DungeonInfoList>(_scheme, scheme.SetDungeonInfoList),
            LoadTable<BattleEventFile>(_scheme, scheme.SetBattleEvents),
            LoadTable<PlayInfoList>(_scheme, scheme.SetPlayInfoList),
            LoadTable<UIAnimationInfoALL>(_ui, UIAnimationPlayer.GetInstance().SetUIAnimationDataALL),
            LoadTable<MagicInfoList>(_scheme, scheme.SetMagicInfoList),
            LoadTable<NodeRes>(_game, table => resources.NodeRes = table),
            LoadTable<WorldMapRes>(_game, table => resources.WorldMapRes = table),
            LoadTable<UIEffectRes>(_ui, UIEffectResMgr.GetInstance().SetUIEffectRes),
            LoadTable<UIEffectDic>(_ui, UIEffectPlayer.GetInstance().SetUIEffectDic),
            LoadTable<BuffInfoList>(_scheme, scheme.SetaBuffInfoList),
            LoadTable<GuildInfo>(_scheme, scheme.SetGuildInfo),
            LoadTable<GuildBuildingInfoList>(_scheme, scheme.SetGuildBuildingInfo),
            LoadTable<GuildBuildingRes>(_game, table => resources.GuildBuildingRes = table),
            LoadTable<NPCInfoList>(_scheme, scheme.SetNpcInfoList),
            LoadTable<ItemInfoList>(_scheme, scheme.SetItemInfoList),
            LoadTable<LordMonsterInfoList>(_scheme, scheme.SetLordMonsterInfoList),
            LoadTable<DungeonSceneInfoList>(_scheme, scheme.SetDungeonSceneInfoList),
            LoadTable<MapAreaInfoList>(_scheme, scheme.SetMapAreaInfoList),
            LoadTable<MapEventInfoList>(_scheme, scheme.SetMapEventInfoList),
        ];
    }

    /// <summary>
    /// Loads a table and passes it to <paramref name="store"/>. If the table is missing or damaged, the callback isn't called, and loading continues.
    /// </summary>
    private static IEnumerator LoadTable<T>(string bundle, Action<T> store, int file = 0) where T : class, new()
    {
        var asset = SchemeTable.AssetOf<T>(bundle, file);
        yield return AssetBundleLoader.GetInstance().AsyncLoadAsset(asset);
        if (SchemeTable.Decode<T>(asset) is not { } table)
        {
            yield break;
        }
        try
        {
            store(table);
        }
        catch (Exception error) // some callbacks process the rows, and a bad row must not stop loading
        {
            Log.Error(error, asset.path);
        }
    }

    private static IEnumerator LoadFont(string file, string name)
    {
        var asset = new AssetInfo("fonts.vantor_ab", file);
        yield return AssetBundleLoader.GetInstance().AsyncLoadAsset(asset);
        if (asset.AssetObject is var font && font != null)
        {
            FontMgr.GetInstance().AddFont(name, font);
        }
    }
}
