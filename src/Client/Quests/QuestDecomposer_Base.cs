using Vantor.Game.WorldMap;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Guide;
using Vantor.Sys.Guild;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Sys.Quest;

/// <summary>A step of a quest: says what the player has to do, and leads the player to where it is done.</summary>
public sealed class QuestDecomposer_Base
{
    /// <summary>The tab of <see cref="Feature.Construction"/> with all kinds of buildings. The usual tab is for placing buildings.</summary>
    private const int _allKinds = 1;

    private readonly int _QuestId;

    /// <summary>The step in the table. What its fields QuestValue1 to QuestValue6 mean depends on <see cref="Goal"/>; see content/data/Numbers.md.</summary>
    private readonly QuestStepInfo _QuestStepInfo;
    private readonly QuestDecomposerFactory.StepKind _kind;

    internal QuestDecomposer_Base(int QuestId, QuestStepInfo aInfo, QuestDecomposerFactory.StepKind kind) => (_QuestId, _QuestStepInfo, _kind) = (QuestId, aInfo, kind);

    /// <summary>Where the camera looks when it shows a building: the offset from the building, in cells.</summary>
    private static readonly Vector2 _cameraOffset = new(2, 2);

    private Goal Goal => (Goal)_QuestStepInfo.SubType;

    private static BuildingSys Buildings => BuildingSys.GetInstance();

    /// <summary>Returns the progress that completes the step.</summary>
    public int GetTargetValue() => _QuestStepInfo.GetTargetValue();

    /// <summary>Returns a sentence that says what the player has to do.</summary>
    public string GetGoalText() =>
        Text(_QuestStepInfo.Desc2, Goal == Goal.ExpeditionStage ? KingExpeditionSys.StageNumber(_QuestStepInfo.QuestValue1) : GetTargetValue().ToString());

    /// <summary>Returns what the player still needs to unlock the feature for this step; null if nothing is locked.</summary>
    public string? DescribeMissing() => _kind.Function is { } feature && !PlayerSys.GetInstance().CheckFunctionOpened(feature) ? PlayerSys.GetInstance().DescribeMissing(feature) : null;

    /// <summary>Returns the text that says what a quest requires: a stage of the expedition or a level.</summary>
    public static string DescribeMissing(QuestInfo quest)
    {
        return KingExpeditionSys.GetInstance().GetCurStage() < quest.Stage
            ? Text(SharedTexts.AfterStage, KingExpeditionSys.StageName(quest.Stage))
            : Text(SharedTexts.UnlocksAtLevel, quest.PlayerLv.ToString());
    }

    /// <summary>Whether the quest panel closes when the step leads the player away.</summary>
    public bool CloseSelf() => _kind.ClosesQuests;

    /// <summary>Whether the player has to place a building of this kind for the step.</summary>
    public bool RequiresPlacing(BuildingBaseInfo building) => Goal switch
    {
        Goal.BuildingsOfType => building.BuildingType == _QuestStepInfo.QuestValue1,
        // A building with a certain level. Unlike BuildingLevel, this goal leads the player to the island.
        Goal.BuildingLevelShownOnIsland => building.Id == _QuestStepInfo.QuestValue1 && Buildings.IsNewBuilding(building.Id),
        Goal.HeroesOnGuard => building.Id == Construction.HeroCamp && (FindHeroCamp() is not { } camp || HasHero(camp)), // if no camp is free
        _ => false,
    };

    /// <summary>Leads the player to where the step is done, or tells the player what is missing.</summary>
    public void Implement()
    {
        if (_kind.CannotLeaveText != 0 && CheckFollowStatus(_kind.CannotLeaveText))
        {
            return;
        }
        if (_kind.NeedsGuild && !GuildSys.GetInstance().hasGuild)
        {
            Toast(SharedTexts.NoGuild);
            return;
        }
        _kind.LeadPlayer(this);
        if (GetHint() is { } hint)
        {
            Toast(hint);
        }
    }

    /// <summary>Leads the player to what a quest requires. For a level this is a building to upgrade, because upgrades raise the player's level.</summary>
    public static void LeadToRequirement(QuestInfo quest)
    {
        const int opensAtLevelText = 670157;
        if (KingExpeditionSys.GetInstance().GetCurStage() < quest.Stage)
        {
            OpenFunction(Feature.Expedition, tab: null);
            return;
        }
        LookAtUpgradableBuilding();
        Toast(Text(opensAtLevelText, quest.PlayerLv.ToString()));
    }

    /// <summary>Leads the player back to the island. Closes all panels, because they would hide the island.</summary>
    internal static void GoHome()
    {
        UIMgr.instance.CloseAll();
        SceneController.singleton.EnterHome();
    }

    /// <summary>
    /// Makes the player's island jump to the step's NPC on the world map, and opens the NPC's menu there. Returns whether the island can go there.
    /// </summary>
    internal bool GotoWorldMapPos() => GotoWorldMapPos(_QuestStepInfo.QuestValue1);

    /// <summary>
    /// Moves the player's island to the NPC whose id is in QuestValue2. If the world map is locked, leads the player to what helps to unlock it.
    /// </summary>
    internal void MoveToWorldMapEnter()
    {
        if (IsOpen(Feature.WorldMap))
        {
            GotoWorldMapPos(_QuestStepInfo.QuestValue2);
        }
    }

    /// <summary>Makes the player's island jump to the step's monsters, which are created the first time.</summary>
    internal void ChaseMonsters()
    {
        if (GotoWorldMapPos())
        {
            QuestSys.GetInstance().CreateWoldMapMonster(_QuestId, _QuestStepInfo);
        }
    }

    /// <summary>Makes the player's island jump to an NPC for a conversation. The jump already completes the step.</summary>
    internal void StartSpecialConversation()
    {
        if (GotoWorldMapPos())
        {
            QuestSys.GetInstance().SetDialogId(_QuestStepInfo.QuestValue1);
            QuestSys.GetInstance().RequestSpecialDialogue(_QuestId, _QuestStepInfo.Step);
        }
    }

    /// <summary>Returns to the island, and starts a conversation there.</summary>
    internal void HomeDialog()
    {
        GoHome();
        Post(SysMessageTypes.SMT_OpenNpcDialoguePanel, _QuestStepInfo.QuestValue2, (Action<int, bool>)OnHomeDialog);
    }

    /// <summary>Shows the required building with the highest level, or leads the player to place one.</summary>
    internal void LookAtHighestBuilding() => LookAtOrPlace(Buildings.GetBuildingData_MaxLevel(_QuestStepInfo.QuestValue1));

    /// <summary>Shows the newest building of the required kind.</summary>
    internal void LookAtLatestBuilding()
    {
        GoHome();
        LookAt(Buildings.GetBuildingData(_QuestStepInfo.QuestValue1, Level: -1)); // of any level
    }

    internal static void LookAtUpgradableBuilding()
    {
        GoHome();
        LookAt(FindUpgradableBuilding());
    }

    /// <summary>Shows a building that can be upgraded. If there is none, opens the list of all kinds of buildings.</summary>
    internal static void LookAtUpgradableBuildingOrOpenList()
    {
        GoHome();
        if (FindUpgradableBuilding() is { } building)
        {
            LookAt(building);
            return;
        }
        OpenFunction(Feature.Construction, _allKinds);
    }

    /// <summary>Returns to the island, and shows a building with gold or crystals to collect.</summary>
    internal static void LookAtHarvest()
    {
        GoHome();
        LookAt(FindBuildingToHarvest());
    }

    /// <summary>Returns to the island, and opens the panel for placing buildings.</summary>
    internal static void OpenBuildingPanel()
    {
        GoHome();
        OpenFunction(Feature.Construction, tab: null);
    }

    /// <summary>Opens the list of all kinds of buildings, and above it the page of the building to upgrade.</summary>
    internal void OpenBuildingPage()
    {
        GoHome();
        if (IsOpen(Feature.Construction))
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_OpenFunction, (int)Feature.Construction, _allKinds);
            // The core's building id changes with its look. The table only has the id of the first look.
            UIMgr.instance.OpenPanel<UI.Build.BuildingListViewPanel>().ShowBuilding(Buildings.CheckCenterBuildingId(_QuestStepInfo.QuestValue1));
        }
    }

    /// <summary>Opens the panel for stationing a hero in a hero camp. If the player has no camp, opens the panel for placing buildings.</summary>
    internal static void OpenGarrisonPanel()
    {
        GoHome();
        if (FindHeroCamp() is { } camp)
        {
            Post(SysMessageTypes.SMT_OpenGarrisonPanel, camp.IndexId);
        }
        else
        {
            OpenFunction(Feature.Construction, tab: null);
        }
    }

    /// <summary>Shows the barracks. They have no panel for training soldiers yet.</summary>
    internal static void OpenSoliderPanel()
    {
        Post(SysMessageTypes.SMT_OpenSoliderPanel); // nothing receives this message yet
        LookAtOrPlace(Barracks);
    }

    /// <summary>Shows the barracks. They have no panel for stationing soldiers yet.</summary>
    internal static void OpenSoliderGarrisonPanel()
    {
        Post(SysMessageTypes.SMT_OpenSoliderGarrisonPanel, Buildings.GetBarrackIndex()); // nothing receives this message yet
        LookAtOrPlace(Barracks);
    }

    /// <summary>Opens a feature, or leads the player to what helps to unlock it.</summary>
    /// <param name="tab">The tab or shop to open within the feature; null for the usual one.</param>
    internal static void OpenFunction(FunctionOpenType feature, int? tab)
    {
        if (IsOpen(feature))
        {
            // The Boss Rush is opened from the panel of the expedition.
            Post(SysMessageTypes.SMT_OpenFunction, (int)(feature == Feature.BossRush ? Feature.Expedition : feature), tab);
        }
    }

    /// <summary>Whether a feature is open. If not, leads the player to what helps to unlock it.</summary>
    private static bool IsOpen(FunctionOpenType feature)
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(feature))
        {
            return true;
        }
        if (!StartGuide() && PlayerSys.GetInstance().GetPlayerData().Level < SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(feature)?.Level)
        {
            LookAtUpgradableBuilding();
        }
        return false;
    }

    /// <summary>
    /// Starts the guide that shows the way to the expedition, because its stages bring the experience that opens most features. Returns false for players
    /// who are too far in the expedition to need this guide.
    /// </summary>
    private static bool StartGuide()
    {
        const int expeditionGuide = 9800;
        if (GuideSys.GetInstance().GetGuideInfo(expeditionGuide) is not { ValueList: [var lastGuidedStage, ..] }
            || KingExpeditionSys.GetInstance().GetCurStage() >= lastGuidedStage)
        {
            return false;
        }
        UIMgr.instance.CloseAll();
        Post(SysMessageTypes.SMT_Guide_StartGuide, expeditionGuide);
        return true;
    }

    /// <summary>Whether the player's island must follow the captain of a team. If so, shows the text.</summary>
    private static bool CheckFollowStatus(int text)
    {
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, PlayerSys.OwnId)?.state != EUnitState.Follow)
        {
            return false;
        }
        Toast(text);
        return true;
    }

    /// <summary>Makes the player's island jump to the step's position on the world map, where this NPC is. Returns whether the island can go there.</summary>
    private bool GotoWorldMapPos(int npc)
    {
        var map = MainMapSys.GetInstance().map;
        if (map == null || !WorldMapSystem.CanGoToMainMap())
        {
            return false;
        }
        UIMgr.instance.CloseAll();
        return WorldMapSystem.Instance.RequestTransfer(
            map.GetServerWorldPosByHomePos((_QuestStepInfo.QuestValue3, _QuestStepInfo.QuestValue4)), EPathSource.ToTransferNpc, npc);
    }

    private void OnHomeDialog(int conversation, bool isFinished)
    {
        if (isFinished)
        {
            QuestSys.GetInstance().RequestDialogue(_QuestId, NPC_Id: 0, conversation); // 0, because the conversation was on the island
        }
    }

    private static BuildingData? Barracks => Buildings.GetBuildingData(Buildings.GetBarrackIndex());

    private static void LookAtOrPlace(BuildingData? building)
    {
        if (building == null)
        {
            OpenBuildingPanel();
            return;
        }
        GoHome();
        LookAt(building);
    }

    private static void LookAt(BuildingData? building)
    {
        if (building != null)
        {
            // If the player was placing a new building, showBuildingList opens the list of new buildings again.
            SelfSceneController.GetInstance().LookAtBuilding(building.IndexId, _cameraOffset, buildingUp: false, showBuildingList: true);
        }
    }

    /// <summary>Returns a hint for the place to which the step has led the player; null for none.</summary>
    private string? GetHint()
    {
        const int gainExperienceText = 670201;
        const int needsCampText = 670202;
        const int placeFirstText = 670203;
        return Goal switch
        {
            Goal.PlayerLevel => Text(gainExperienceText),
            Goal.Harvests => GetHarvestHint(),
            Goal.HeroesOnGuard when FindHeroCamp() is { } camp && HasHero(camp) => Text(needsCampText),
            // WhetherBuild is 1 if players can place the building.
            Goal.BuildingLevel when SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_QuestStepInfo.QuestValue1) is { WhetherBuild: 1 } kind
                && Construction.IsUpgradedByBuilders(kind) && Buildings.GetBuildingCount(kind.Id) == 0 => Text(placeFirstText, Text(kind.NameId)),
            Goal.ResourcesOnIsland => GetGoalText(),
            _ => null,
        };
    }

    /// <summary>Returns a building that can be upgraded now; null if there is none. Goes over a copy, because <c>CanUpgrade</c> can sort the list.</summary>
    private static BuildingData? FindUpgradableBuilding() =>
        Buildings.GetCityBuildingInfoList().ToArray().FirstOrDefault(static building => Buildings.CanUpgrade(building, CheckRes: true));

    /// <summary>Returns a building with gold or crystals to collect; null if there is none.</summary>
    private static BuildingData? FindBuildingToHarvest() => ((ResourceType[])[ResourceType.RT_Gold, ResourceType.RT_Crystal])
        .Select(static type => Buildings.GetBuildingData(ResourceBuildingSys.GetInstance().FindCollectable(type))).FirstOrDefault(static building => building != null);

    private static string GetHarvestHint()
    {
        const int tapProducerText = 670204;
        var producers = ResourceBuildingSys.GetInstance();
        var secondsUntilHarvest = Math.Min(producers.GetSecondsUntilCollectable(ResourceType.RT_Gold), producers.GetSecondsUntilCollectable(ResourceType.RT_Crystal));
        return secondsUntilHarvest > 0 ? Text(SharedTexts.MoreToCollectIn, UITools.GetInstance().FormateTime2(secondsUntilHarvest, isRetainTopTwo: false)) : Text(tapProducerText);
    }

    /// <summary>Returns the first hero camp without a hero, or else the last camp; null if the player has none.</summary>
    private static BuildingData? FindHeroCamp()
    {
        var camps = Buildings.GetCityBuildingInfoList()
            .FindAll(static building => building.aInfo != null && SchemeMgr.singleton.GetBuildingInfoMgr().CheckCanGarrison(building.aInfo));
        return camps.Find(static camp => !HasHero(camp)) ?? camps.LastOrDefault();
    }

    private static bool HasHero(BuildingData camp) => HeroSys.GetInstance().GetHeroDataByBaseId(camp.IndexId) != null;
}
