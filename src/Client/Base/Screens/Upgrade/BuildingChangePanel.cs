using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>The panel in which the player changes a building into another kind of its family, such as the watchtowers.</summary>
public sealed class BuildingChangePanel : UIBase_Panel
{
    // Resources have negative item ids.
    private const int _goldItem = -1;
    private const int _crystalItem = -3;
    private const int _needsLevelText = 6034;

    private BuildingData BuildingData = null!;

    /// <summary>The kinds into which the building can change at its current level.</summary>
    private ChangeIdList? ChangeListInfo;

    /// <summary>The ids of all other kinds of the building's family, including those that need a higher level.</summary>
    private List<int> ChangeIdList = [];

    /// <summary>The lines about the selected kind, in the form "label:value:icon", by index.</summary>
    private Dictionary<int, string> infoTypeTxtDic = [];

    /// <summary>The selected kind.</summary>
    private int selBuildingId;

    /// <summary>Whether the selected kind needs a higher level.</summary>
    private bool GrayMaterial;

    /// <summary>Whether the player can pay the price.</summary>
    private bool isCanChange;

    private static BuildingInfoMgr Table => SchemeMgr.singleton.GetBuildingInfoMgr();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingChangePanel_prefab;

    public override void OnCreate()
    {
        Controls.Get<InfiniteScrollView3>("Content").padding = GoodsItem.SelectionPadding;
        Controls.Get<InfiniteScrollView3>("Content")._OnItemShow += OnContentItemShow;
        Controls.Get<InfiniteScrollView3>("Content")._OnGetItem += static (cell, _) => cell.GetComponent<BuildingUpgradePanel_UnEnoughIcon_Item>();
        Controls.Get<InfiniteScrollView2>("AttributeContent")._OnItemShow += (cell, index) => BuildingInfoPanel_InfoText_Item.Show(cell, infoTypeTxtDic[index]);
        Controls.OnClick("Button_Change", OnChange);
        CloseWith("Btn_Close2");
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, On_SMT_PlayerResourceUpdate);
    }

    /// <summary>Shows into what a building can change. Closes the panel if the building doesn't exist any more.</summary>
    public void Show(int IndexId)
    {
        if (BuildingSys.GetInstance().GetBuildingData(IndexId) is not { } building)
        {
            Close();
            return;
        }
        BuildingData = building;
        Show();
    }

    /// <summary>Updates the panel.</summary>
    public void Show()
    {
        ChangeListInfo = Table.GetBuildingChangeIdList(BuildingData.BuildingId, BuildingData.Level);
        var family = Table.GetBuildingChangeIdList(BuildingData.BuildingId);
        ChangeIdList = [.. (family?.BuildingIdList ?? []).Where(id => id != BuildingData.BuildingId)];
        var cell = ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingUpgradePanel_UnEnoughIcon_Item_prefab;
        Controls.Get<InfiniteScrollView3>("Content").Init(ChangeIdList.Count, cell.LoadTemplate());
        Controls.Get("Button_Change").SetActive(ChangeIdList.Count > 0);
        ShowPrice(family?.ChangeCost.FirstOrDefault() ?? new QuestReward { ItemId = _goldItem });
        if (ChangeIdList.Count > 0)
        {
            Select(0);
        }
    }

    private void ShowPrice(QuestReward price)
    {
        Controls.Get("GO_R1").SetActive(price.ItemId == _goldItem);
        Controls.Get("GO_R3").SetActive(price.ItemId == _crystalItem);
        BuildingPanels.ShowBalances(Controls.Get("GO_Resources"), price.ItemId == _goldItem, price.ItemId == _crystalItem);
        Controls.Get("GO_Resources").Controls().Get("Image_Gem").SetActive(false);
        var held = price.ItemId == _goldItem ? PlayerSys.GetInstance().GetResource_Gold() : PlayerSys.GetInstance().GetResource_Crystal();
        isCanChange = held >= price.Num;
        Controls.Get<Label>("Text_ChangeCost").ShowPrice(price.Num, held);
    }

    private void OnContentItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<BuildingUpgradePanel_UnEnoughIcon_Item>(added => added.OnItemClickEvent += Select);
        if (Table.GetBuildingInfo(ChangeIdList[index], BuildingData.Level) is { } info)
        {
            item.InitItem(index, info, IsLocked(ChangeIdList[index]), LevelFor(ChangeIdList[index]));
        }
    }

    /// <summary>Shows the values of a kind.</summary>
    private void Select(int index)
    {
        selBuildingId = ChangeIdList[index];
        GrayMaterial = IsLocked(selBuildingId);
        Controls.Get<Image>("Button_Change").SetGrey(GrayMaterial);
        Controls.Get<InfiniteScrollView3>("Content").SetSelectedItem(index);
        if (Table.GetBuildingInfo(selBuildingId, BuildingData.Level) is not { } info)
        {
            return;
        }
        Controls.Get<Label>("Text_BName").Text = Text(info.aBuildingBaseInfo.NameId);
        Controls.Get<Label>("Text_Power").Text = UITools.GetInstance().ShowNumber((uint)info.aBuildingLevelInfo.ComPow);
        Controls.Get<Image>("Image_Building").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(selBuildingId, info.aBuildingLevelInfo.Icon);
        var type = info.aBuildingBaseInfo.InfoType;
        var canAttack = type is 7 or 8;
        infoTypeTxtDic = canAttack ? AttributeLines.Of(type, info) : []; // other buildings have a description instead
        Controls.Get<InfiniteScrollView2>("AttributeContent").Init(infoTypeTxtDic.Count, BuildingInfoPanel_InfoText_Item.Template);
        Controls.Get<Label>("Text_Desc").Text = canAttack ? "" : Text(info.aBuildingBaseInfo.TextId);
    }

    /// <summary>Whether the building needs a higher level to change into this kind.</summary>
    private bool IsLocked(int buildingId) => ChangeListInfo?.BuildingIdList.Contains(buildingId) != true;

    /// <summary>Returns the level that unlocks the change, counted from 1.</summary>
    private int LevelFor(int buildingId) => Table.GetChangeLevel(BuildingData.BuildingId, buildingId) + 1;

    /// <summary>Changes the building into the selected kind, or says why this isn't possible.</summary>
    private void OnChange()
    {
        if (GrayMaterial) // the selected kind needs a higher level
        {
            Toast(Text(_needsLevelText, LevelFor(selBuildingId).ToString()));
        }
        else if (BuildingAllowance.GetKindLimitReason(selBuildingId) is { } full)
        {
            Toast(full);
        }
        else if (!isCanChange)
        {
            Toast(SharedTexts.NotEnoughResources);
        }
        else
        {
            BuildingSys.GetInstance().ChangeBuilding(BuildingData.IndexId, selBuildingId);
            Close();
        }
    }

    private void On_SMT_PlayerResourceUpdate() => Show();
}
