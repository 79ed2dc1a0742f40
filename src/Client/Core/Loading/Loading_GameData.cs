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
    private const string _schemeBundle = SchemeTable.Bundle;
    private const string _gameBundle = "data_game.vantor_ab";
    private const string _uiBundle = "data_ui.vantor_ab";

    private const int LoadTaskCount = 10;

    private LoadingStatus2 _LoadingStatus2;

    /// <summary>Number of tables and fonts whose loading has begun.</summary>
    private int LoadIndex;

    /// <summary>Number of tables and fonts that have been loaded.</summary>
    private int LoadedCount;

    private IReadOnlyList<IEnumerator> LoadDataList = [];

    /// <summary>Loads the bundles, and then the tables and fonts of this step, for scenes without a loading screen.</summary>
    public static IEnumerator LoadBundlesAndTables()
    {
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
        yield return LoadTables();
    }

    /// <summary>Loads the tables and fonts of this step, even if they are already loaded.</summary>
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

    /// <summary>Returns which step this is. <see cref="GetLoadingStatus"/> returns how far it is.</summary>
    public LoadingStatus GetStatus() => LoadingStatus.GetGameData;

    /// <summary>Returns the progress in percent.</summary>
    public int GetLoadingRat() => LoadDataList.Count == 0 ? 0 : LoadedCount * 100 / LoadDataList.Count;

    /// <summary>Makes the next call of <see cref="DoLoad"/> begin with the first table again.</summary>
    public void StopLoad()
    {
        LoadIndex = 0;
        LoadedCount = 0;
    }

    /// <summary>Loads the next table or font. <see cref="LoadingController"/> starts ten such calls at a time.</summary>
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
            LoadTable<BuildingInfoList>(_schemeBundle, scheme.SetBuildingInfoList),
            LoadTable<HeroInfoList>(_schemeBundle, scheme.SetHeroInfoList),
            LoadTable<GameString>($"data_language_{texts.CurLanguage}.vantor_ab", texts.SetGameString),
            LoadTable<BuildingRes>(_gameBundle, table => resources.BuildingRes = table),
            LoadTable<BuildingRes>(_gameBundle, table => resources.BuildingRes_Race = table, file: 1),
            LoadTable<HeroRes>(_gameBundle, table => resources.HeroRes = table),
            LoadTable<SkillInfoList>(_schemeBundle, scheme.SetSkillInfoList),
            LoadTable<SummonerList>(_schemeBundle, scheme.SetSummonerInfoList),
            LoadTable<BevFile>(_schemeBundle, scheme.SetBevFileList),
            LoadTable<AnimationModuleRes>(_schemeBundle, scheme.SetAnimModuleInfoList),
            LoadFont("MSYH.TTC", "msyh"),
            LoadFont("MSYHBD.TTC", "msyh_b"),
            LoadFont("num_156.fontsettings", "num_156"),
            LoadFont("num_157.fontsettings", "num_157"),
            LoadFont("num_158.fontsettings", "num_158"),
            LoadTable<MapInfoList>(_schemeBundle, scheme.SetMapInfoList),
            LoadTable<MapRes>(_gameBundle, table => resources.MapRes = table),
            LoadTable<ExpStageRes>(_gameBundle, table => resources.ExpStageRes = table),
            LoadTable<DungeonInfoList>(_schemeBundle, scheme.SetDungeonInfoList),
            LoadTable<BattleEventFile>(_schemeBundle, scheme.SetBattleEvents),
            LoadTable<PlayInfoList>(_schemeBundle, scheme.SetPlayInfoList),
            LoadTable<UIAnimationInfoALL>(_uiBundle, UIAnimationPlayer.GetInstance().SetUIAnimationDataALL),
            LoadTable<MagicInfoList>(_schemeBundle, scheme.SetMagicInfoList),
            LoadTable<NodeRes>(_gameBundle, table => resources.NodeRes = table),
            LoadTable<WorldMapRes>(_gameBundle, table => resources.WorldMapRes = table),
            LoadTable<UIEffectRes>(_uiBundle, UIEffectResMgr.GetInstance().SetUIEffectRes),
            LoadTable<UIEffectDic>(_uiBundle, UIEffectPlayer.GetInstance().SetUIEffectDic),
            LoadTable<BuffInfoList>(_schemeBundle, scheme.SetaBuffInfoList),
            LoadTable<GuildInfo>(_schemeBundle, scheme.SetGuildInfo),
            LoadTable<GuildBuildingInfoList>(_schemeBundle, scheme.SetGuildBuildingInfo),
            LoadTable<GuildBuildingRes>(_gameBundle, table => resources.GuildBuildingRes = table),
            LoadTable<NPCInfoList>(_schemeBundle, scheme.SetNpcInfoList),
            LoadTable<ItemInfoList>(_schemeBundle, scheme.SetItemInfoList),
            LoadTable<LordMonsterInfoList>(_schemeBundle, scheme.SetLordMonsterInfoList),
            LoadTable<DungeonSceneInfoList>(_schemeBundle, scheme.SetDungeonSceneInfoList),
            LoadTable<MapAreaInfoList>(_schemeBundle, scheme.SetMapAreaInfoList),
            LoadTable<MapEventInfoList>(_schemeBundle, scheme.SetMapEventInfoList),
        ];
    }

    /// <summary>Loads a table and passes it to <paramref name="store"/>. If the table is missing or damaged, loading continues without it.</summary>
    /// <param name="file">Number of the file, for a table that consists of several files.</param>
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
