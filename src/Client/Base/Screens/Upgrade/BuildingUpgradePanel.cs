using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.UI.AcquisitionMode;
using Vantor.UI.Mall;
using Vantor.UI.Shop;

namespace Vantor.UI.Build;

/// <summary>The panel for upgrading a building: what the next level brings, costs and needs.</summary>
public sealed partial class BuildingUpgradePanel : UIBase_Panel
{
    private const int _upgradeUnderWayText = 6077;
    private const int _upgradeToLevelText = 6088;

    private BuildingData buildingData = null!;

    /// <summary>The values of the next level.</summary>
    private BuildingLevelInfo _next = null!;

    /// <summary>The lines about the building's values, in the form "label:value:icon", by index.</summary>
    private Dictionary<int, string> infoTypeTxtDic = [];

    /// <summary>The kinds of buildings of which the player can have more at the core's next level. Empty unless the panel shows the core.</summary>
    private List<BuildingInfo_E> unLockBuildingList = [];

    /// <summary>The buildings that must be upgraded first.</summary>
    private List<NeededBuilding> upgradeRelyBuildList = [];

    /// <summary>The entries of <see cref="unLockBuildingList"/> by index, in the form that the cells of the list show.</summary>
    private Dictionary<int, CoreCrystalInfluenceInfo> coreCrystalInfluenceDic = [];

    /// <summary>Whether the player has enough gold.</summary>
    private bool isGoldEnough = true;

    /// <summary>Whether the player has enough crystals, which many names call magic.</summary>
    private bool isMagicEnough = true;

    /// <summary>Whether the camera moves to the building when the panel closes.</summary>
    private bool isTurnTo;

    private static BuildingInfoMgr Table => SchemeMgr.singleton.GetBuildingInfoMgr();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingUpgradePanel_prefab;

    public override void OnCreate()
    {
        Controls.Get<InfiniteScrollView2>("Content")._OnItemShow += (cell, index) => BuildingInfoPanel_InfoText_Item.Show(cell, infoTypeTxtDic[index]);
        Controls.Get<InfiniteScrollView2>("UnlockContent")._OnItemShow += OnUnlockItemShow;
        Controls.Get<InfiniteScrollView2>("UnEnoughContent")._OnItemShow += OnNeededItemShow;
        CloseWith("Btn_Close");
        Controls.OnClick("UpgradeBtn", OnUpgrade);
        Controls.OnClick("Button_Info", () => BuildingPanels.ShowTip(Controls.Get("Button_Info"), Table.GetBuildingBaseInfo(buildingData.BuildingId)?.TextId ?? 0));
        Controls.OnClick("Button_Add", static () => MallPanel.Open(MallPanel.Shops, MallPanel_Shop.Town));
        this.Hear(SysMessageTypes.SMT_Building_RefreshBuildingInfo, Refresh);
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, Refresh);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, Refresh);
    }

    /// <summary>Shows the upgrade of a building. When the panel closes, the camera moves to the building.</summary>
    public void TurnToUpgradeView(BuildingData building)
    {
        SetBuildingInfo(building);
        isTurnTo = true;
    }

    /// <summary>Shows the upgrade of a building. Closes the panel if there is no higher level.</summary>
    public void SetBuildingInfo(BuildingData building)
    {
        if (Table.GetBuildingInfo(building.BuildingId, building.Level) is not { } info || Table.GetBuildingInfo(building.BuildingId, building.Level + 1) is not { } next)
        {
            Close();
            return;
        }
        buildingData = building;
        _next = next.aBuildingLevelInfo;
        ShowHead(info);
        InitInfoTypeParameter(info.aBuildingBaseInfo.InfoType, info, next);
        Controls.Get<InfiniteScrollView2>("Content").Init(infoTypeTxtDic.Count, BuildingInfoPanel_InfoText_Item.Template);
        unLockBuildingList = building.IsCenter ? GetUnLockBuildingList(building.Level, building.Level + 1) : [];
        const int buildingType = 2; // the list only shows buildings, no spells
        coreCrystalInfluenceDic = unLockBuildingList
            .Select(static (entry, index) => (index, new CoreCrystalInfluenceInfo(buildingType, entry.BuildingId, entry.Num))).ToDictionary();
        var isCoreUpgrading = BuildingSys.GetInstance().GetBuildingData(BaseGrid.CoreId) is { EndTime: > 0 };
        Controls.Get("UnLockItemGo").SetActive(unLockBuildingList.Count > 0 && !isCoreUpgrading);
        Controls.Get<InfiniteScrollView2>("UnlockContent").Init(unLockBuildingList.Count, Cell(Prefabs.BuildingUpgradePanel_UnlockBuildingIcon_Item_prefab));
        if (BuildingSys.GetInstance().CanUpgrade(building, CheckRes: false)) // the resources are only checked at the click
        {
            ShowCanUpgradeView();
        }
        else
        {
            ShowNotEnoughView();
        }
    }

    /// <summary>Prepares the lines that describe what the next level brings.</summary>
    /// <param name="InfoType">From the building table. It says which values the building has.</param>
    public void InitInfoTypeParameter(int InfoType, BuildingInfo info, BuildingInfo next) => infoTypeTxtDic = AttributeLines.Of(InfoType, info, next);

    public override void OnClosed()
    {
        base.OnClosed();
        if (isTurnTo)
        {
            var cellsToMiddle = new Vector2(2, 2); // from the building's first cell
            SelfSceneController.GetInstance().LookAtBuilding(buildingData.IndexId, cellsToMiddle, buildingUp: false, showBuildingList: true);
        }
    }

    private static ABResourcesFolder.UIFolder.BuildFolder.prefabFolder Prefabs => ABResourcesFolder.GetInstance().UI.Build.prefab;

    private static SceneObject Cell(AssetInfo asset) => asset.LoadTemplate();

    private void ShowHead(BuildingInfo info)
    {
        var row = info.aBuildingLevelInfo;
        var shownLevel = row.LevelId + 1; // the table counts levels from 0
        var tools = UITools.GetInstance();
        BuildingPanels.ShowBalances(Controls.Get("GO_Resources"), _next.UpConsume_GOLD > 0, _next.UpConsume_MAGIC > 0);
        Controls.Get<Label>("Text_Power").Text = "+" + tools.ShowNumber((uint)Math.Max(0, _next.ComPow - row.ComPow));
        Controls.Get<Label>("Txt_CurLv").Text = Text(SharedTexts.ShortLevel, shownLevel.ToString());
        Controls.Get<Label>("Txt_NextLv").Text = Text(SharedTexts.ShortLevel, (shownLevel + 1).ToString());
        Controls.Get<Label>("Text_Title").Text = Text(_upgradeToLevelText, (shownLevel + 1).ToString());
        Controls.Get<Label>("BuildNameTxt").Text = Text(info.aBuildingBaseInfo.NameId);
        Controls.Get<Label>("TimeValue").Text = tools.FormateTime_With_Day(_next.UpTime, isHideHour: false);
        Controls.Get<Image>("BuildingIcon").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(buildingData.BuildingId, row.Icon);
    }

    /// <summary>Returns the kinds of buildings of which the player can have more at the core's next level.</summary>
    private static List<BuildingInfo_E> GetUnLockBuildingList(int level, int nextLevel)
    {
        var current = AllowedAt(level);
        var next = AllowedAt(nextLevel);
        if (next.Count < current.Count) // the table doesn't have the next level
        {
            return [];
        }
        var hasNewKinds = next.Count > current.Count;
        return hasNewKinds ? next.FindAll(IsNewOrMore) : GetMoreInfoList(next, current);

        bool IsNewOrMore(BuildingInfo_E entry) => current.Find(other => other.BuildingId == entry.BuildingId) is not { } old || entry.Num > old.Num;
    }

    /// <summary>Returns the kinds with a higher number at the next level. Both lists must have the same kinds in the same order.</summary>
    private static List<BuildingInfo_E> GetMoreInfoList(List<BuildingInfo_E> next, List<BuildingInfo_E> current) =>
        [.. next.Where((entry, index) => entry.Num > current[index].Num)];

    /// <summary>Returns how many buildings of each kind a level of the core allows.</summary>
    private static List<BuildingInfo_E> AllowedAt(int level) => [.. (Table.GetCoreCrystalInfluence(level)?._List ?? []).OrderBy(static entry => entry.BuildingId)];

    /// <summary>Fills a cell with a kind of building that the next level unlocks.</summary>
    private void OnUnlockItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<BuildingUpgradePanel_UnlockBuildingIcon_Item>(added => added.OnItemClickEvent += index =>
        {
            if (Table.GetBuildingInfo(coreCrystalInfluenceDic[index].ObjectId, Level: 0) is { } info)
            {
                UIMgr.instance.OpenPanel<BuildingInfoPanel>().ShowBuildingInfo(info);
            }
        });
        item.InitItem(index, coreCrystalInfluenceDic[index]);
    }

    /// <summary>Shows the price of the upgrade.</summary>
    private void ShowCanUpgradeView()
    {
        Controls.Get("GO_Way").SetActive(true);
        Controls.Get("UnEnoughGo").SetActive(false);
        isGoldEnough = ShowPrice("GoldTxt", _next.UpConsume_GOLD, PlayerSys.GetInstance().GetResource_Gold());
        isMagicEnough = ShowPrice("MagicTxt", _next.UpConsume_MAGIC, PlayerSys.GetInstance().GetResource_Crystal());
    }

    /// <summary>Shows a price. Returns whether the player has enough.</summary>
    private bool ShowPrice(string control, int price, uint held)
    {
        var label = Controls.Get<Label>(control);
        label.Transform.Parent!.Owner.SetActive(price >= 1);
        label.ShowPrice(price, held);
        return held >= price;
    }

    /// <summary>Starts the upgrade, or shows what is missing.</summary>
    private void OnUpgrade()
    {
        if (!isGoldEnough)
        {
            ShowMissingResource(-(int)ResourceType.RT_Gold, _next.UpConsume_GOLD, PlayerSys.GetInstance().GetResource_Gold());
        }
        else if (!isMagicEnough)
        {
            ShowMissingResource(-(int)ResourceType.RT_Crystal, _next.UpConsume_MAGIC, PlayerSys.GetInstance().GetResource_Crystal());
        }
        else if (buildingData.EndTime > 0)
        {
            Toast(_upgradeUnderWayText);
        }
        else
        {
            BuildingSys.GetInstance().UpgradeBuilding(buildingData.IndexId, LimitCompletion: false); // true would finish a running upgrade at once
            Close();
        }
    }

    /// <summary>Opens the panel that says where to get a resource.</summary>
    /// <param name="resource">The resource's item id, such as -1 for gold.</param>
    private static void ShowMissingResource(int resource, int needed, uint held) =>
        UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([new() { GameItemId = resource, Count = needed, Num = (int)held }], SelectedId: 0);

    private void Refresh() => SetBuildingInfo(buildingData);
}
