using Vantor.Controller.Scene;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.UI;
using Vantor.UI.Build;

namespace Vantor.Sys.Quest;

/// <summary>
/// What a step of a quest asks for: how far its value has to go, and where the player does it. Both depend on the step's kind, the
/// SQT_ numbers of the protocol.
/// </summary>
public sealed class QuestDecomposer(QuestStepInfo step)
{
    private const int _core = 1;

    private const int _dialogue = 1;
    private const int _hangDungeon = 4;
    private const int _buildingLevel = 7;
    private const int _heroStar = 11;
    private const int _playerLevel = 13;
    private const int _heroesOnGuard = 17;
    private const int _specialDialogue = 31;
    private const int _harvests = 56;
    private const int _buildingTypeLevel = 60;
    private const int _resourceOfBuilding = 85;

    /// <summary>Kinds that are done in a feature, some of them on a certain tab.</summary>
    private static readonly Dictionary<int, (FunctionOpenType Feature, int? Tab)> _features = new()
    {
        [_hangDungeon] = (FunctionOpenType.试炼幻境, null),
        [8] = (FunctionOpenType.建造, null),
        [9] = (FunctionOpenType.英雄, null),
        [10] = (FunctionOpenType.英雄, null),
        [_heroStar] = (FunctionOpenType.英雄, null),
        [12] = (FunctionOpenType.英雄, null),
        [14] = (FunctionOpenType.掠夺, null),
        [15] = (FunctionOpenType.掠夺, null),
        [20] = (FunctionOpenType.英雄, null),
        [21] = (FunctionOpenType.试炼幻境, null),
        [24] = (FunctionOpenType.掠夺, null),
        [26] = (FunctionOpenType.抽卡, null),
        [27] = (FunctionOpenType.抽卡, null),
        [28] = (FunctionOpenType.英雄, null),
        [45] = (FunctionOpenType.背包, null),
        [57] = (FunctionOpenType.成就, null),
        [58] = (FunctionOpenType.成就, null),
        [_buildingTypeLevel] = (FunctionOpenType.建造, null), // and the building's own page
        [61] = (FunctionOpenType.试炼幻境, null),
        [62] = (FunctionOpenType.试炼幻境, null),
        [64] = (FunctionOpenType.联盟, null),
        [72] = (FunctionOpenType.排行榜, null),
        [73] = (FunctionOpenType.联盟, null),
        [82] = (FunctionOpenType.好友, null),
        [87] = (FunctionOpenType.英雄, null),
        [90] = (FunctionOpenType.聊天, null),
        [91] = (FunctionOpenType.好友, null),
    };

    public int GetTargetValue() => step.SubType switch
    {
        _dialogue or _hangDungeon or _specialDialogue => 1,
        _buildingLevel => step.QuestValue2,
        _heroStar or _playerLevel => step.QuestValue1,
        _ => Math.Max(step.QuestValue6, 1),
    };

    /// <summary>What is to be done, in a sentence.</summary>
    public string GetText() => Text(step.Desc2, GetTargetValue().ToString());

    /// <summary>Leads the player there; home, for all that is done on the island. He is told what is missing for it, if anything is.</summary>
    public void Implement()
    {
        Lead();
        if (GetHint() is { } hint)
        {
            Post(SysMessageTypes.SMT_ShowMessage, 0, hint);
        }
    }

    private void Lead()
    {
        var isOfCore = step is { SubType: _buildingTypeLevel, QuestValue1: _core };
        if (!isOfCore && _features.TryGetValue(step.SubType, out var way))
        {
            if (PlayerSys.GetInstance().AskForFunction(way.Feature))
            {
                SceneController.singleton.EnterHome();
                Post(SysMessageTypes.SMT_OpenFunction, (int)way.Feature, step.SubType == _buildingTypeLevel ? step.QuestValue1 : way.Tab);
            }
            return;
        }
        SceneController.singleton.EnterHome();
        switch (step.SubType)
        {
            case _heroesOnGuard when FreePost() is { } post && HeroSys.GetInstance().GetHeroDataByBaseId(post.IndexId) == null:
                Post(SysMessageTypes.SMT_OpenGarrisonPanel, post.IndexId);
                break;
            case _buildingTypeLevel when BuildingSys.GetInstance().GetCenterBuildingData() is { } core:
                LookAt(core);
                break;
            case _buildingLevel or _resourceOfBuilding when BuildingSys.GetInstance().GetBuildingData_MaxLevel(step.QuestValue1) is { } building:
                LookAt(building);
                break;
            case _heroesOnGuard or _buildingLevel:
                Post(SysMessageTypes.SMT_OpenFunction, (int)FunctionOpenType.建造);
                break;
        }
    }

    private static void LookAt(BuildingData building) =>
        SelfSceneController.GetInstance().LookAtBuilding(building.IndexId, new Vector2(2, 2), buildingUp: false, showBuildingList: true);

    private string? GetHint()
    {
        const int gainExperience = 670201;
        const int moreCamps = 670202;
        const int placeFirst = 670203;
        var texts = GameStringMgr.GetInstance();
        return step.SubType switch
        {
            _playerLevel => Text(gainExperience),
            _harvests => GetHarvestHint(),
            _heroesOnGuard when FreePost() is { } post && HeroSys.GetInstance().GetHeroDataByBaseId(post.IndexId) != null => Text(moreCamps),
            _buildingTypeLevel when SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(step.QuestValue1) is { WhetherBuild: 1 } kind
                && BuildingKind.HasBuilders(kind) && BuildingSys.GetInstance().GetBuildingCount(kind.Id) == 0 => Text(placeFirst, Text(kind.NameId)),
            _ when _features.ContainsKey(step.SubType) || step.SubType is _heroesOnGuard or _buildingLevel or _resourceOfBuilding => null,
            _ => GetText(),
        };
    }

    private static string GetHarvestHint()
    {
        const int tapProducer = 670204;
        const int moreLater = 670205;
        var (producers, texts) = (ResourceBuildingSys.GetInstance(), GameStringMgr.GetInstance());
        var rest = Math.Min(producers.GetRest(ResourceType.RT_Gold), producers.GetRest(ResourceType.RT_Crystal));
        return rest > 0 ? Text(moreLater, UITools.GetInstance().FormateTime2(rest, false)) : Text(tapProducer);
    }

    /// <summary>The first building that waits for a guard, else the last one that has one.</summary>
    private static BuildingData? FreePost()
    {
        var posts = BuildingSys.GetInstance().GetCityBuildingInfoList()
            .FindAll(static building => building.aInfo != null && SchemeMgr.singleton.GetBuildingInfoMgr().CheckCanGarrison(building.aInfo));
        return posts.Find(static post => HeroSys.GetInstance().GetHeroDataByBaseId(post.IndexId) == null) ?? posts.LastOrDefault();
    }
}
