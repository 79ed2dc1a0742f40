using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Main;
using Vantor.UI.Role;

namespace Vantor.UI.Build.Info;

/// <summary>The panel about a kind of building: its values, its skill, its upgrade, and the looks of the core.</summary>
/// <remarks>
/// There are three ways in which kinds reach their next level:
/// 1. Builders upgrade the core, mines, wells and vaults. The player first unlocks a mine, well or vault with a card, and places it.
/// 2. Hero camps, watchtowers and shrines always have the level of the core. The panel has no upgrade for them.
/// 3. Cards upgrade all other kinds. The first card unlocks the kind, and further ones raise the level of all its buildings.
/// </remarks>
public sealed partial class BuildingInfoPanel : UIBase_Panel
{
    private const int _highestLevelReachedText = 20217;
    private const int _builtText = 6122;
    private const int _lookMissingText = 92709;

    private readonly BuildingListSortMgr_All _sortedKinds = new();

    /// <summary>The shown kind of building.</summary>
    private int buildingId;

    /// <summary>All kinds of buildings, sorted. The arrow buttons lead from one to the next.</summary>
    private List<SortBuildingData> Selected_BuildingDataList = [];

    /// <summary>Index of the shown kind in <see cref="Selected_BuildingDataList"/>.</summary>
    private int curClickIndex;

    /// <summary>The buildings that the player must build or upgrade before this kind.</summary>
    private List<NeededBuilding> _needed = [];
    private PlayerResourcesPanel _resourceBar = null!;
    private Image Image_Bg = null!;

    /// <summary>Raised when the panel has closed.</summary>
    public event Action? ClosePanelEvent;

    private static BuildingInfoMgr Table => SchemeMgr.singleton.GetBuildingInfoMgr();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.BuildingInfoPanel_prefab;

    public override void OnCreate()
    {
        NeedPanelBase = false; // the panel fills the screen
        _resourceBar = Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        Image_Bg = Controls.Get("Btn_Close").Transform.Parent!.Owner.GetComponent<Image>()!;
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Upgrade", OnUpgrade);
        Controls.OnClick("Button_Left", () => ShowNextBuilding(step: -1));
        Controls.OnClick("Button_Right", () => ShowNextBuilding(step: 1));
        Controls.OnClick("Button_Needed", () => ShowBuildingInfo(GetBuildingId(_needed[0])));
        Controls.OnClick("Button_Info", () => UIMgr.instance.OpenPanel<AttributeTipPanel>().ShowTipPanel(buildingId));
        Controls.ShowWhile("Text_Free", () => _shownUpgradableBuilding is { EndTime: > 0 } && FinishNow.GetPrice(_shownUpgradableBuilding) == 0);
        _sortedKinds.SortType.Race = 0; // all races
        Selected_BuildingDataList = _sortedKinds.GetBuildingData();
        this.HearResult(SysMessageTypes.SMT_Building_LevelUp, ShowUpgradeResult);
        this.Hear<BuildingData?>(SysMessageTypes.SMT_Building_RefreshBuildingInfo, RefreshBuilding);
        this.HearResult(SysMessageTypes.SMT_Builidng_ChangeError, ShowLookError);
        this.HearResult(SysMessageTypes.SMT_Building_UpgradeOver, ShowFinishedUpgrade);
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, Refresh);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, Refresh);
    }

    /// <summary>Shows a kind of building. If the kind is unknown, the panel keeps its content.</summary>
    public void ShowBuildingInfo(int buildingId)
    {
        this.buildingId = buildingId;
        if (Table.GetBuildingBaseInfo(buildingId) is not { } building)
        {
            return;
        }
        var kind = BuildingKind.Of(building);
        var usesBuilders = Construction.IsUpgradedByBuilders(building);
        SetUpgradableBuilding(building, usesBuilders); // also sets _canPlace
        var level = GetLevel(kind);
        if (Table.GetBuildingInfo(buildingId, level) is not { } info) // for a locked kind, these are the values of level 0
        {
            return;
        }
        ShowArrowButtons();
        ShowHead(info, kind, level);
        ShowUpgradeControls();
        if (_shownUpgradableBuilding != null)
        {
            ShowUpgradeByBuilders(_shownUpgradableBuilding, next: building.BuildingLevelInfoList.ElementAtOrDefault(level + 1));
        }
        else
        {
            ShowUpgradeByCards(building, kind, level);
        }
        InitBuildingAttribute(info);
        ShowBuildingAttribute();
        Controls.Get("GO_Text").SetActive(!kind.IsUnlockedByCard); // the hint that ShowHead has set
        Controls.Get("GO_UpGrade").SetActive(HasUpgrade(kind, usesBuilders, level));
        Controls.Get("GO_Skll").SetActive(kind.IsUnlockedByCard && info.aBuildingLevelInfo.Skill > 0);
        Controls.Get("GO_Skin").SetActive(kind.IsCore); // the core's looks
        if (kind.IsCore)
        {
            ShowCoreSkin();
        }
        if (SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(info.aBuildingLevelInfo.Skill) is { } skill)
        {
            ShowBuildingSkill(skill);
        }
        RefreshUIPostion();
    }

    /// <summary>Arranges the areas of the panel again after their content has changed.</summary>
    public void RefreshUIPostion()
    {
        foreach (var area in (ReadOnlySpan<string>)["GO_Skin", "GO_Skll", "GO_Attributes", "GO_Info"])
        {
            UITools.GetInstance().RefreshContentSizeFitter(Controls.Get(area));
        }
    }

    public override void OnClosed()
    {
        base.OnClosed();
        ClosePanelEvent?.Invoke();
    }

    private void ShowArrowButtons()
    {
        var index = Selected_BuildingDataList.FindIndex(building => building.aInfo.Id == buildingId);
        curClickIndex = index < 0 ? curClickIndex : index;
        Controls.Get("Button_Left").SetActive(curClickIndex > 0);
        Controls.Get("Button_Right").SetActive(curClickIndex < Selected_BuildingDataList.Count - 1);
    }

    private void ShowNextBuilding(int step) => ShowBuildingInfo(Selected_BuildingDataList[curClickIndex + step].aInfo.Id);

    /// <summary>Shows the name, the level, the model, the description, and a hint for kinds without cards.</summary>
    /// <param name="level">Counted from 0; -1 while the kind is locked.</param>
    private void ShowHead(BuildingInfo info, BuildingKind kind, int level)
    {
        var building = info.aBuildingBaseInfo;
        var prefix = GameStringMgr.GetInstance().GetLv(); // "Lv."
        Controls.Get("Button_Info").SetActive(building.SubType is not (1 or 4)); // hidden for cores (1) and for buildings that help heroes (4)
        Controls.Get<Label>("Text_Name").Text = Text(building.NameId);
        Controls.Get<Label>("Text_Desc").Text = Text(building.TextId);
        Controls.Get<Label>("Text_Lv").Text = (kind.IsUnlockedByCard, level) switch
        {
            (false, _) => $"{prefix}{level + 1}",
            (true, < 0) => Text(SharedTexts.Locked),
            _ => $"{prefix}{level + 1} / {building.BuildingLevelInfoList[^1].LevelId + 1}", // the kind's level and its highest one
        };
        Image_Bg.Sprite = UIResourcesMgr_Base.GetIconFromPath("UI/Build/BuildingInfo/Sprite/Bg/", $"InfoBg{building.Race}.png");
        ShowModel(info, Math.Max(level, 0), kind.IsHeroCamp);
        Controls.Get("Btn_Race_Icon").GetOrAddComponent<RaceCtrl>().Show(building.Race);
        Controls.Get("HeroPositionList").GetOrAddComponent<HeroPositionCtrl>().Show(building);
        if (kind.Hint > 0)
        {
            Controls.Get<Label>("Text_Tip").Text = Text(kind.Hint);
        }
        Controls.Get<Label>("Text_NextLevel").Text = kind.IsCore ? DescribeNextCoreLevel(level) : "";
        var buildings = BuildingSys.GetInstance();
        Controls.Get("Text_Num").SetActive(kind.IsHeroCamp);
        Controls.Get<Label>("Text_Num").Text =
            $"{Text(_builtText)}<color=#86ff2d>{buildings.GetBuildingCount(buildingId)}</color>/{buildings.GetBuildingMaxNum(buildingId)}";
    }

    /// <summary>Returns a text about what the core's next level brings; empty at the highest level.</summary>
    private static string DescribeNextCoreLevel(int level)
    {
        const int moreBuildingsAndStorageText = 698562;
        const int moreStorageText = 698563;
        if (Table.GetCoreCrystalInfo(level) is not { } now || Table.GetCoreCrystalInfo(level + 1) is not { } next)
        {
            return "";
        }
        var (goldSpace, crystalSpace) = ((next.GoldNum - now.GoldNum).ToString(), (next.CrystalNum - now.CrystalNum).ToString());
        var moreBuildings = next.HomeBuNum - now.HomeBuNum;
        return moreBuildings > 0 ? Text(moreBuildingsAndStorageText, moreBuildings.ToString(), goldSpace, crystalSpace) : Text(moreStorageText, goldSpace, crystalSpace);
    }

    /// <summary>Shows the model of a building.</summary>
    private void ShowModel(BuildingInfo info, int level, bool isHeroCamp)
    {
        const float heroCampShare = 0.85f; // of the plot's width; the rest is for the hero
        var plotWidth = info.aBuildingBaseInfo.Width * BaseGrid.CellSize;
        var width = isHeroCamp ? plotWidth * heroCampShare : plotWidth;
        Controls.Get<HeroStage>("GO_Building").ShowBuilding(info.aBuildingBaseInfo.Id, level, width);
    }

    /// <summary>Whether to show the area for upgrades. False for kinds that always have the level of the core.</summary>
    private bool HasUpgrade(BuildingKind kind, bool usesBuilders, int level)
    {
        var isLocked = kind.IsUnlockedByCard && level < 0;
        var usesCards = kind.IsUnlockedByCard && !usesBuilders;
        return _shownUpgradableBuilding != null || _canPlace || usesCards || isLocked;
    }

    /// <summary>Returns the level to show, counted from 0; -1 while the kind is locked.</summary>
    private int GetLevel(BuildingKind kind)
    {
        if (_shownUpgradableBuilding != null)
        {
            return Math.Max(0, (int)_shownUpgradableBuilding.Level); // -1 during the construction
        }
        return kind.IsUnlockedByCard ? BuildingSys.GetInstance().GetBuildingCardLevel(buildingId) : Math.Max(0, BuildingKind.LevelOf(buildingId));
    }

    private static string DescribeNeeded(NeededBuilding needed)
    {
        const int neededLevelText = 677023;
        return Text(neededLevelText, Text(Table.GetBuildingBaseInfo(GetBuildingId(needed))?.NameId ?? 0), (needed.Level + 1).ToString());
    }

    /// <summary>Returns the id of the needed kind of building. For the core, this is the id of its current look.</summary>
    private static int GetBuildingId(NeededBuilding needed) => BuildingSys.GetInstance().CheckCenterBuildingId(needed.BuildingId);

    /// <summary>Upgrades or places the building, or shows what the player lacks for it.</summary>
    private void OnUpgrade()
    {
        if (_shownUpgradableBuilding != null)
        {
            SendBuilders(_shownUpgradableBuilding);
        }
        else if (_canPlace)
        {
            PlaceBuilding();
        }
        else
        {
            PayWithCards();
        }
    }

    private void Refresh() => ShowBuildingInfo(buildingId);

    /// <summary>Shows the new level of a building. If builders have upgraded the shown one, also celebrates that; cards upgrade many buildings at once.</summary>
    /// <param name="finishedKind">The kind of the building.</param>
    private void ShowFinishedUpgrade(int finishedKind)
    {
        const int flashEffect = 30002;
        Refresh();
        if (finishedKind == buildingId && _shownUpgradableBuilding != null)
        {
            PlayUIEffect(Controls.Get("GO_Building"), flashEffect);
        }
    }

    private void ShowLookError(int result)
    {
        if (result == BuildingSys.LookNotOwned)
        {
            Toast(_lookMissingText);
        }
    }
}
