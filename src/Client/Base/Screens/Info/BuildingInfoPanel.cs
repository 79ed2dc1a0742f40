using Vantor.Game.Map;
using Vantor.Sys.Arena;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Item;
using Vantor.UI.AcquisitionMode;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Main;
using Vantor.UI.Role;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Build.Info;

/// <summary>
/// The panel about a kind of building, where the player upgrades all buildings of the kind, or changes the look of the core. A kind
/// is upgraded with cards that the player collects, by builders, or together with the core.
/// </summary>
public sealed partial class BuildingInfoPanel : UIBase_Panel
{
    private const int _highestLevelReachedText = 20217;
    private const int _builtText = 6122;
    private const int _collectCardText = 6095;
    private const int _lookMissingText = 92709;

    /// <summary>Sorts the kinds of buildings like the list from which the player has come.</summary>
    private readonly BuildingListSortMgr_All _sortedKinds = new();

    /// <summary>The kinds through which the player can go with the arrow buttons.</summary>
    private List<SortBuildingData> Selected_BuildingDataList = [];
    private PlayerResourcesPanel _balances = null!;
    private Image Image_Bg = null!;

    /// <summary>The shown kind of building.</summary>
    private int buildingId;

    /// <summary>Index of the shown building in the list from which the player has come.</summary>
    private int curClickIndex;

    /// <summary>The values of the next level; null at the highest.</summary>
    private BuildingLevelInfo? _next;

    /// <summary>The building that builders can upgrade, or null. The player has only one building of each such kind.</summary>
    private BuildingData? _placed;

    /// <summary>Whether builders could upgrade the building, but it isn't on the island yet.</summary>
    private bool _isMissing;

    /// <summary>The buildings that must be upgraded first.</summary>
    private List<NeededBuilding> _needed = [];

    /// <summary>Whether the player has enough gold for the upgrade.</summary>
    private bool resEnough;

    /// <summary>Whether the player has enough cards for the upgrade.</summary>
    private bool cardEnough;

    /// <summary>Whether the player has unlocked this kind of building.</summary>
    private bool isUnLock;

    /// <summary>Whether the building has its highest level.</summary>
    private bool isUpGradeFull;

    /// <summary>The cards that an upgrade costs, or null.</summary>
    private QuestReward? upItem;

    /// <summary>Raised when the panel has closed.</summary>
    public event Action? ClosePanelEvent;

    private static BuildingInfoMgr Table => SchemeMgr.singleton.GetBuildingInfoMgr();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.BuildingInfo.Prefab.BuildingInfoPanel_prefab;

    public override void OnCreate()
    {
        _balances = Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        Image_Bg = Controls.Get("Btn_Close").Transform.Parent!.Owner.GetComponent<Image>()!;
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Upgrade", OnUpgrade);
        Controls.OnClick("Button_Left", () => ShowNextBuilding(step: -1));
        Controls.OnClick("Button_Right", () => ShowNextBuilding(step: 1));
        Controls.OnClick("Button_Needed", () => ShowBuildingInfo(KindOf(_needed[0])));
        Controls.OnClick("Button_Info", () => UIMgr.instance.OpenPanel<AttributeTipPanel>().ShowTipPanel(buildingId));
        Controls.ShowWhile("Text_Free", () => _placed is { EndTime: > 0 } && FinishNow.GetPrice(_placed) == 0);
        _sortedKinds.SortType.Race = 0; // all races
        Selected_BuildingDataList = _sortedKinds.GetBuildingData();
        this.HearResult(SysMessageTypes.SMT_Building_LevelUp, ShowUpgradeResult);
        this.Hear<BuildingData?>(SysMessageTypes.SMT_Building_RefreshBuildingInfo, RefreshBuilding);
        this.HearResult(SysMessageTypes.SMT_Builidng_ChangeError, ShowLookError);
        this.Hear(SysMessageTypes.SMT_Building_UpgradeOver, Refresh);
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, Refresh);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, Refresh);
    }

    /// <summary>Shows a kind of building. Does nothing if it is unknown.</summary>
    public void ShowBuildingInfo(int buildingId)
    {
        this.buildingId = buildingId;
        if (Table.GetBuildingBaseInfo(buildingId) is not { } building)
        {
            return;
        }
        var kind = BuildingKind.Of(building);
        var buildings = BuildingSys.GetInstance();
        // A kind is upgraded by builders, with cards, or together with the core (neither of these two). A card also unlocks most kinds for builders.
        var usesBuilders = Construction.IsUpgradedByBuilders(building);
        var usesCards = kind.HasCards && !usesBuilders;
        _placed = usesBuilders ? buildings.GetBuildingData(buildings.GetMaxLvBuildingIndexId(buildingId)) : null;
        // WhetherBuild is 1 for buildings that players can place.
        _isMissing = usesBuilders && _placed == null && building.WhetherBuild == 1 && buildings.GetUnlockBuildings()?.ContainsKey(buildingId) == true;
        // Levels are counted from 0. While a kind is locked, its card has the level -1, and the panel shows the values of level 0.
        var cardLevel = kind.HasCards ? buildings.GetBuildingCardLevel(buildingId) : Math.Max(0, BuildingKind.LevelOf(buildingId));
        var level = _placed != null ? Math.Max(0, (int)_placed.Level) : cardLevel;
        if (Table.GetBuildingInfo(buildingId, level) is not { } info)
        {
            return;
        }
        ShowArrowButtons();
        ShowHead(info, kind, level);
        ShowUpgradeControls();
        if (_placed != null)
        {
            ShowUpgradeByBuilders(_placed, building.BuildingLevelInfoList.ElementAtOrDefault(level + 1));
        }
        else
        {
            ShowUpgradeWithCards(building, kind, level);
        }
        InitBuildingAttribute(info);
        ShowBuildingAttribute();
        Controls.Get("GO_Text").SetActive(!kind.HasCards);
        var isLocked = kind.HasCards && level < 0;
        Controls.Get("GO_UpGrade").SetActive(_placed != null || _isMissing || usesCards || isLocked); // the area for upgrading, placing or unlocking
        Controls.Get("GO_Skll").SetActive(kind.HasCards && info.aBuildingLevelInfo.Skill > 0);
        Controls.Get("GO_Skin").SetActive(kind.IsCore);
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

    /// <summary>Shows the name, the level, the model and the description.</summary>
    private void ShowHead(BuildingInfo info, BuildingKind kind, int level)
    {
        var texts = GameStringMgr.GetInstance();
        var building = info.aBuildingBaseInfo;
        var prefix = texts.GetLv();
        Controls.Get("Button_Info").SetActive(building.SubType is not (1 or 4)); // not for cores (1), and buildings that help heroes (4)
        Controls.Get<Label>("Text_Name").Text = Text(building.NameId);
        Controls.Get<Label>("Text_Desc").Text = Text(building.TextId);
        Controls.Get<Label>("Text_Lv").Text = (kind.HasCards, level) switch
        {
            (false, _) => $"{prefix}{level + 1}",
            (true, < 0) => Text(SharedTexts.Locked),
            _ => $"{prefix}{level + 1} / {building.BuildingLevelInfoList[^1].LevelId + 1}", // the highest level; the table counts from 0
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

    /// <summary>Returns a text about what the core's next level brings for the island; empty at the highest level.</summary>
    private static string DescribeNextCoreLevel(int level)
    {
        const int nextBuildingsAndRoomText = 698562;
        const int nextRoomText = 698563;
        if (Table.GetCoreCrystalInfo(level) is not { } now || Table.GetCoreCrystalInfo(level + 1) is not { } next)
        {
            return "";
        }
        var (gold, crystal) = ($"{next.GoldNum - now.GoldNum:N0}", $"{next.CrystalNum - now.CrystalNum:N0}");
        var buildings = next.HomeBuNum - now.HomeBuNum;
        return buildings > 0 ? Text(nextBuildingsAndRoomText, buildings.ToString(), gold, crystal) : Text(nextRoomText, gold, crystal);
    }

    /// <summary>Shows a building on the stage.</summary>
    private void ShowModel(BuildingInfo info, int level, bool isHeroCamp)
    {
        var plot = info.aBuildingBaseInfo.Width * BaseGrid.CellSize;
        var width = isHeroCamp ? plot * 0.85f : plot; // the rest of a hero camp's plot is for the hero, with lanterns at its corners
        Controls.Get<HeroStage>("GO_Building").ShowBuilding(info.aBuildingBaseInfo.Id, level, width);
    }

    /// <summary>Shows what the next level costs in cards and gold, or why the kind can't be upgraded.</summary>
    private void ShowUpgradeWithCards(BuildingBaseInfo building, BuildingKind kind, int level)
    {
        var rows = building.BuildingLevelInfoList;
        _next = rows.ElementAtOrDefault(level + 1);
        isUpGradeFull = _next == null;
        isUnLock = BuildingSys.GetInstance().GetUnlockBuildings()?.ContainsKey(buildingId) == true;
        _needed = isUnLock ? NeededBuilding.For(buildingId, level) : [];
        var canUpgrade = isUnLock && !isUpGradeFull && _needed.Count == 0;
        // The panel always shows how many of the kind's cards the player has. All levels cost the same card, so row 1 can name it.
        upItem = (canUpgrade ? _next : rows.ElementAtOrDefault(1))?.UpItem.FirstOrDefault();
        _balances.Show(Gold, Crystal, Gems, Cards(kind.HasCards && upItem != null ? upItem.ItemId : 0));
        Controls.Get("GO_CanUpGrade").SetActive(canUpgrade || _isMissing);
        Controls.Get("GO_UnUpGrade").SetActive(!canUpgrade && !_isMissing);
        Controls.Get("Button_Needed").SetActive(_needed.Count > 0);
        if (_isMissing)
        {
            return;
        }
        if (!canUpgrade)
        {
            var obstacle = _needed is [var first, ..] ? DescribeNeeded(first) : Text(_highestLevelReachedText);
            Controls.Get<Label>("Text_LockTip").Text = isUnLock ? obstacle : WhyLocked(building);
            return;
        }
        var heldCards = upItem == null ? 0 : ItemSys.GetInstance().GetItemCount(upItem.ItemId);
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        cardEnough = heldCards >= (upItem?.Num ?? 0);
        resEnough = gold >= _next!.UpConsume_GOLD;
        Controls.Get<Label>("Text_Cost").ShowPrice(_next.UpConsume_GOLD, gold);
        Controls.Get<Label>("Text_Pro").ShowPrice(upItem?.Num ?? 0, heldCards);
        Controls.Get<Image>("Image_CardItem").Sprite = UIResourcesMgr.GetInstance().GetItemIconByItemId(upItem?.ItemId ?? 0);
    }

    /// <summary>Returns a text that says how the player gets a kind's first card.</summary>
    private static string WhyLocked(BuildingBaseInfo building)
    {
        // ArenaLv counts the classes from 1, GetClassId from 0.
        var isWithinClass = building.ArenaLv == 1 || ArenaSys.GetInstance().GetClassId() + 1 >= building.ArenaLv;
        return isWithinClass ? Text(_collectCardText) : Text(SharedTexts.AfterArenaTier, building.ArenaLv.ToString());
    }

    private static string DescribeNeeded(NeededBuilding needed)
    {
        const int neededLevelText = 677023;
        return Text(neededLevelText, Text(Table.GetBuildingBaseInfo(KindOf(needed))?.NameId ?? 0), (needed.Level + 1).ToString());
    }

    /// <summary>Returns the kind of a needed building. For the core, this is the kind of its current look.</summary>
    private static int KindOf(NeededBuilding needed) => BuildingSys.GetInstance().CheckCenterBuildingId(needed.BuildingId);

    /// <summary>Upgrades or places the building. If the player can't pay, opens the panel that says where to get what is missing.</summary>
    private void OnUpgrade()
    {
        if (_placed != null)
        {
            SendBuilders(_placed);
            return;
        }
        if (_isMissing)
        {
            PlaceBuilding();
            return;
        }
        if (resEnough && cardEnough)
        {
            Controls.Get<Button>("Button_Upgrade").Enabled = false;
            BuildingSys.GetInstance().RequestLevelUp(buildingId);
            return;
        }
        // Count is what the upgrade costs, Num what the player has.
        var missing = new List<AcquisitionMode_ItemInfo>();
        if (!resEnough)
        {
            // Resources have negative item ids.
            missing.Add(new() { GameItemId = -(int)ResourceType.RT_Gold, Count = _next!.UpConsume_GOLD, Num = (int)PlayerSys.GetInstance().GetResource_Gold() });
        }
        if (!cardEnough)
        {
            missing.Add(new() { GameItemId = upItem!.ItemId, Count = upItem.Num, Num = ItemSys.GetInstance().GetItemCount(upItem.ItemId) });
        }
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show(missing, SelectedId: 0);
    }

    private void ShowUpgradeResult(int result)
    {
        Controls.Get<Button>("Button_Upgrade").Enabled = true;
        if (result == 0)
        {
            ShowBuildingInfo(buildingId);
            UIMgr.instance.OpenPanel<BuildingLevelUpGradeShowPanel>().ShowView(buildingId, BuildingSys.GetInstance().GetBuildingCardLevel(buildingId) + 1); // levels are shown from 1
        }
    }

    private void Refresh() => ShowBuildingInfo(buildingId);

    private void ShowLookError(int result)
    {
        if (result == BuildingSys.LookNotOwned)
        {
            Toast(_lookMissingText);
        }
    }
}
