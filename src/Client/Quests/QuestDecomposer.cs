using Vantor.Game.WorldMap;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Guide;
using Vantor.Sys.Guild;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Build;

namespace Vantor.Sys.Quest;

/// <summary>
/// What a step of a quest asks for, and where the player does it. Both depend on the step's kind, the SQT_ numbers of the protocol.
/// </summary>
public sealed class QuestDecomposer(QuestStepInfo step)
{
    private const int _core = 1;

    private const int _dialogue = 1;
    private const int _monsters = 2;
    private const int _gathering = 3;
    private const int _hangDungeon = 4;
    private const int _buildingLevel = 7;
    private const int _buildingCount = 8;
    private const int _playerLevel = 13;
    private const int _dialogueAtHome = 16;
    private const int _heroesOnGuard = 17;
    private const int _homeResource = 18;
    private const int _soldiers = 22;
    private const int _soldiersOnGuard = 23;
    private const int _buildingsRaised = 29;
    private const int _specialDialogue = 31;
    private const int _treasureOfSea = 55;
    private const int _harvests = 56;
    private const int _buildingTypeLevel = 60;
    private const int _divinations = 65;
    private const int _resourceOfBuilding = 85;
    private const int _guildShop = 86;

    /// <summary>Kinds that are done in a feature, some of them on a certain tab.</summary>
    private static readonly Dictionary<int, (FunctionOpenType Feature, int? Tab)> _features = new()
    {
        [_hangDungeon] = (FunctionOpenType.试炼幻境, null),
        [_buildingCount] = (FunctionOpenType.建造, null),
        [9] = (FunctionOpenType.英雄, null),
        [10] = (FunctionOpenType.英雄, null),
        [11] = (FunctionOpenType.英雄, null),
        [12] = (FunctionOpenType.英雄, null),
        [14] = (FunctionOpenType.掠夺, null),
        [15] = (FunctionOpenType.掠夺, null),
        [20] = (FunctionOpenType.英雄, null),
        [21] = (FunctionOpenType.试炼幻境, null),
        [24] = (FunctionOpenType.掠夺, null),
        [25] = (FunctionOpenType.日常任务, null),
        [26] = (FunctionOpenType.抽卡, null),
        [27] = (FunctionOpenType.抽卡, null),
        [28] = (FunctionOpenType.英雄, null),
        [30] = (FunctionOpenType.勇者对决, 1),
        [33] = (FunctionOpenType.怪物攻城, null),
        [37] = (FunctionOpenType.天空竞技场, 1),
        [38] = (FunctionOpenType.天空竞技场, 1),
        [45] = (FunctionOpenType.背包, null),
        [57] = (FunctionOpenType.成就, null),
        [58] = (FunctionOpenType.成就, null),
        [_buildingTypeLevel] = (FunctionOpenType.建造, null), // and the building's own page
        [61] = (FunctionOpenType.试炼幻境, null),
        [62] = (FunctionOpenType.试炼幻境, null),
        [63] = (FunctionOpenType.主线任务, QuestTabs.Orders),
        [64] = (FunctionOpenType.联盟, null),
        [_divinations] = (FunctionOpenType.联盟, null),
        [66] = (FunctionOpenType.巅峰对决, null),
        [67] = (FunctionOpenType.日常任务, null),
        [68] = (FunctionOpenType.主线任务, QuestTabs.Weekly),
        [69] = (FunctionOpenType.共鸣水晶, null),
        [70] = (FunctionOpenType.巅峰对决, null),
        [71] = (FunctionOpenType.主线任务, QuestTabs.Orders),
        [72] = (FunctionOpenType.排行榜, null),
        [73] = (FunctionOpenType.联盟, null),
        [74] = (FunctionOpenType.主线任务, QuestTabs.Weekly),
        [75] = (FunctionOpenType.战斗力, 2),
        [76] = (FunctionOpenType.战斗力, 2),
        [78] = (FunctionOpenType.战勋系统, null),
        [79] = (FunctionOpenType.图鉴系统, null),
        [80] = (FunctionOpenType.家园保卫战, null),
        [81] = (FunctionOpenType.家园保卫战, null),
        [82] = (FunctionOpenType.好友, null),
        [83] = (FunctionOpenType.首领讨伐, null),
        [84] = (FunctionOpenType.怪物攻城, null),
        [_guildShop] = (FunctionOpenType.玩法商店入口, 2),
        [87] = (FunctionOpenType.英雄, null),
        [88] = (FunctionOpenType.荣耀商店, null),
        [89] = (FunctionOpenType.首领讨伐, null),
        [90] = (FunctionOpenType.聊天, null),
        [91] = (FunctionOpenType.好友, null),
        [94] = (FunctionOpenType.友情商店, null),
    };

    /// <summary>Done in the quest screen itself, on another tab.</summary>
    private static readonly HashSet<int> _inQuestScreen = [63, 67, 68, 71, 74];

    /// <summary>Not while the player's home follows his captain.</summary>
    private static readonly HashSet<int> _onOwnWay = [_hangDungeon, 14, 15, 24];

    public int GetTargetValue() => step.GetTargetValue();

    /// <summary>What is to be done, in a sentence.</summary>
    public string GetText() =>
        Text(step.Desc2, step.SubType == _hangDungeon ? KingExpeditionSys.NumberOf(step.QuestValue1) : GetTargetValue().ToString());

    /// <summary>The quest screen makes room for where the quest leads.</summary>
    public bool CloseSelf() => !_inQuestScreen.Contains(step.SubType);

    /// <summary>A building like this has to be placed first.</summary>
    public bool AsksFor(BuildingBaseInfo building) => step.SubType switch
    {
        _buildingCount => building.BuildingType == step.QuestValue1,
        _buildingLevel => building.Id == step.QuestValue1 && BuildingSys.GetInstance().IsNewBuilding(building.Id),
        _heroesOnGuard => building.Id == BuildingInfoMgr.HeroCamp && (FreePost() is not { } post || HeroSys.GetInstance().GetHeroDataByBaseId(post.IndexId) != null),
        _ => false,
    };

    /// <summary>Leads the player there. He is told what is missing for it, if anything is.</summary>
    public void Implement()
    {
        var isFollowing = WorldMapSystem.Instance.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())?.state == EUnitState.Follow;
        var refusal = step.SubType switch
        {
            _ when isFollowing && _onOwnWay.Contains(step.SubType) => SharedTexts.FollowsCaptain,
            _dialogue or _monsters or _gathering or _specialDialogue or 19 or _treasureOfSea or 77 when isFollowing => SharedTexts.AlreadyFollows,
            _divinations or _guildShop when !GuildSys.GetInstance().hasGuild => SharedTexts.NoGuild,
            _ => 0,
        };
        if (refusal != 0)
        {
            Toast(refusal);
            return;
        }
        Lead();
        if (GetHint() is { } hint)
        {
            Toast(hint);
        }
    }

    /// <summary>Leads to what a quest waits for: a stage, or a level, to which buildings bring the player.</summary>
    public static void LeadToBeginOf(QuestInfo quest)
    {
        const int opensAt = 670157;
        if (KingExpeditionSys.GetInstance().GetCurStage() < quest.Stage)
        {
            OpenFunction(FunctionOpenType.试炼幻境, null);
            return;
        }
        GoHome();
        if (FindUpgrade() is { } next)
        {
            LookAt(next);
        }
        Toast(Text(opensAt, quest.PlayerLv.ToString()));
    }

    private void Lead()
    {
        var isOfCore = step is { SubType: _buildingTypeLevel, QuestValue1: _core };
        if (!isOfCore && _features.TryGetValue(step.SubType, out var way))
        {
            if (way.Feature == FunctionOpenType.建造)
            {
                GoHome();
            }
            if (step.SubType != _buildingTypeLevel)
            {
                OpenFunction(way.Feature, way.Tab);
            }
            else if (IsOpen(way.Feature))
            {
                UIMgr.instance.OpenPanel<UI.Build.Info.BuildingInfoPanel>().ShowBuildingInfo(step.QuestValue1);
            }
            return;
        }
        switch (step.SubType)
        {
            case _dialogue or _monsters or _gathering or _specialDialogue:
                if (GotoWorldMapPos(step.QuestValue1))
                {
                    Prepare();
                }
                break;
            case _dialogueAtHome:
                GoHome();
                Post(SysMessageTypes.SMT_OpenNpcDialoguePanel, step.QuestValue2, (Action<int, bool>)OnHomeDialog);
                break;
            case 19 or _treasureOfSea or 77:
                GotoWorldMapPos(step.QuestValue2);
                break;
            case _soldiers or _soldiersOnGuard or _buildingLevel or _heroesOnGuard or _homeResource or _buildingsRaised or _harvests or _buildingTypeLevel or _resourceOfBuilding or _playerLevel:
                LeadHome();
                break;
        }
    }

    /// <summary>What waits there is of this quest alone.</summary>
    private void Prepare()
    {
        var quests = QuestSys.GetInstance();
        if (step.SubType == _monsters)
        {
            quests.CreateWoldMapMonster(quests.FindQuest(step), step);
        }
        else if (step.SubType == _specialDialogue)
        {
            quests.SetDialogId(step.QuestValue1);
            quests.RequestSpecialDialogue(quests.FindQuest(step), step.Step);
        }
    }

    private void OnHomeDialog(int dialogue, bool isFinished)
    {
        if (isFinished)
        {
            QuestSys.GetInstance().RequestDialogue(QuestSys.GetInstance().FindQuest(step), 0, dialogue);
        }
    }

    private static void GoHome()
    {
        UIMgr.instance.CloseAll(); // a screen below the one with the quests would hide the island
        SceneController.singleton.EnterHome();
    }

    private void LeadHome()
    {
        GoHome();
        switch (step.SubType)
        {
            case _heroesOnGuard when FreePost() is { } post && HeroSys.GetInstance().GetHeroDataByBaseId(post.IndexId) == null:
                Post(SysMessageTypes.SMT_OpenGarrisonPanel, post.IndexId);
                break;
            case _buildingTypeLevel when BuildingSys.GetInstance().GetCenterBuildingData() is { } core:
                LookAt(core);
                break;
            case _harvests when FindHarvest() is { } producer:
                LookAt(producer);
                break;
            case _buildingLevel or _resourceOfBuilding when BuildingSys.GetInstance().GetBuildingData_MaxLevel(step.QuestValue1) is { } building:
                LookAt(building);
                break;
            case _soldiers or _soldiersOnGuard when BuildingSys.GetInstance().GetBuildingData(BuildingSys.GetInstance().GetBarrackIndex()) is { } barracks:
                LookAt(barracks);
                break;
            case _playerLevel or _buildingsRaised when FindUpgrade() is { } next:
                LookAt(next);
                break;
            case _soldiers or _soldiersOnGuard or _heroesOnGuard or _buildingLevel or _buildingsRaised:
                Post(SysMessageTypes.SMT_OpenFunction, (int)FunctionOpenType.建造);
                break;
        }
    }

    private static void OpenFunction(FunctionOpenType feature, int? tab)
    {
        if (IsOpen(feature))
        {
            Post(SysMessageTypes.SMT_OpenFunction, (int)(feature == FunctionOpenType.首领讨伐 ? FunctionOpenType.试炼幻境 : feature), tab);
        }
    }

    /// <summary>
    /// Most features open on the way through the expedition: who is still near its beginning is shown where that is. Whoever lacks
    /// levels later on is shown a building that brings him nearer.
    /// </summary>
    private static bool IsOpen(FunctionOpenType feature)
    {
        const int toExpedition = 9800;
        if (PlayerSys.GetInstance().AskForFunction(feature))
        {
            return true;
        }
        if (GuideSys.GetInstance().GetGuideInfo(toExpedition) is { ValueList: [var stage, ..] } && KingExpeditionSys.GetInstance().GetCurStage() < stage)
        {
            UIMgr.instance.CloseAll();
            Post(SysMessageTypes.SMT_Guide_StartGuide, toExpedition);
        }
        else if (PlayerSys.GetInstance().GetPlayerData().Level < SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(feature)?.Level && FindUpgrade() is { } next)
        {
            GoHome();
            LookAt(next);
        }
        return false;
    }

    /// <summary>The player's home jumps to somebody on the world map, whose menu opens there.</summary>
    /// <returns>False if it can't.</returns>
    private bool GotoWorldMapPos(int npc)
    {
        var map = MainMapSys.GetInstance().map;
        if (!IsOpen(FunctionOpenType.大地图) || map == null)
        {
            return false;
        }
        UIMgr.instance.CloseAll();
        return WorldMapSystem.Instance.RequestTransfer(map.GetServerWorldPosByHomePos((step.QuestValue3, step.QuestValue4)), EPathSource.ToTransferNpc, npc);
    }

    private static void LookAt(BuildingData building) =>
        SelfSceneController.GetInstance().LookAtBuilding(building.IndexId, new Vector2(2, 2), buildingUp: false, showBuildingList: true);

    private string? GetHint()
    {
        const int gainExperience = 670201;
        const int moreCamps = 670202;
        const int placeFirst = 670203;
        return step.SubType switch
        {
            _playerLevel => Text(gainExperience),
            _harvests => GetHarvestHint(),
            _heroesOnGuard when FreePost() is { } post && HeroSys.GetInstance().GetHeroDataByBaseId(post.IndexId) != null => Text(moreCamps),
            _buildingTypeLevel when SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(step.QuestValue1) is { WhetherBuild: 1 } kind
                && BuildingKind.HasBuilders(kind) && BuildingSys.GetInstance().GetBuildingCount(kind.Id) == 0 => Text(placeFirst, Text(kind.NameId)),
            _homeResource => GetText(),
            _ => null,
        };
    }

    private static BuildingData? FindUpgrade() =>
        BuildingSys.GetInstance().GetCityBuildingInfoList().Find(static building => BuildingSys.GetInstance().CanUpgrade(building, true));

    /// <summary>A building where gold or crystal waits.</summary>
    private static BuildingData? FindHarvest() => ((ResourceType[])[ResourceType.RT_Gold, ResourceType.RT_Crystal])
        .Select(static type => BuildingSys.GetInstance().GetBuildingData(ResourceBuildingSys.GetInstance().FindHarvest(type))).FirstOrDefault(static building => building != null);

    private static string GetHarvestHint()
    {
        const int tapProducer = 670204;
        const int moreLater = 670205;
        var producers = ResourceBuildingSys.GetInstance();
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
