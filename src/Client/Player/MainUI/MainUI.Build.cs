using Vantor.Sys.Item;
using Vantor.UI.Build;

namespace Vantor.UI.Main;

/// <content>
/// The part of the main screen with the buttons for building. They show whether there is room for new buildings, whether an upgrade is
/// possible, and how many builders are free.
/// </content>
public sealed partial class MainUI
{
    /// <summary>The mark for a kind of building that can be upgraded.</summary>
    private SceneObject Image_Build_Flag = null!;

    /// <summary>The background of <see cref="Image_BuildingCreateFlag"/>.</summary>
    private SceneObject Image_Building_Flag = null!;

    /// <summary>The mark that there is room for new buildings.</summary>
    private SceneObject Image_BuildingCreateFlag = null!;

    /// <summary>The mark for a building on the island that can be upgraded.</summary>
    private SceneObject Image_BuildingUpgradeFlag = null!;

    /// <summary>Whether the player can upgrade a kind of building.</summary>
    public static bool BUILD_FLAG { get; private set; }

    private void InitBuild()
    {
        Image_Build_Flag = Controls.Get("Image_Build_Flag");
        Image_Building_Flag = Controls.Get("Image_Building_Flag");
        Image_BuildingCreateFlag = Controls.Get("Image_BuildingCreateFlag");
        Image_BuildingUpgradeFlag = Controls.Get("Image_BuildingUpgradeFlag");
        Controls.OnClick("Btn_Menu_Build", OnBtnMenuBuildClick);
        Controls.OnClick("Btn_BuildingList", static () => UIMgr.instance.OpenPanel<BuildingQueuePanel>().ShowQueuePanelInfo());
        ShowBuildFlag();
        SkinObject.AddComponent<NewBuildings>();
    }

    private void RegisterSysMsg_Build()
    {
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, On_SMT_Item_RefreshItemList);
        this.Hear(SysMessageTypes.SMT_Building_LevelUp, ShowBuildFlag);
        this.Hear(SysMessageTypes.SMT_Building_NewUnLock, ShowBuildFlag);
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, On_SMT_PlayerResourceUpdate);
    }

    private void On_SMT_Item_RefreshItemList()
    {
        ShowBuildFlag();
        Buildings.CheckBuildingUpdate(post: true); // updates the marks on buildings that can be upgraded
    }

    private void On_SMT_PlayerResourceUpdate()
    {
        ShowBuildFlag();
        _PlayerHeadCtrl.UpdateExp();
        ShowBuildingNum(); // the marks for new buildings and upgrades
    }

    private void OnBtnMenuBuildClick()
    {
        HideBars();
        UIMgr.instance.OpenPanel<BuildingListViewPanel>().Show(RaceId: 0); // 0 for all races
        SetBuildFlag(false);
    }

    private void ShowBuildFlag() => SetBuildFlag(Buildings.GetUnlockBuildings()?.Keys.Any(CanUpgradeKind) == true);

    private void SetBuildFlag(bool isOn)
    {
        BUILD_FLAG = isOn;
        Image_Build_Flag.SetActive(isOn);
    }

    /// <summary>Whether the player can upgrade an unlocked kind of building. Its card has a level, which applies to all buildings of the kind.</summary>
    private static bool CanUpgradeKind(int kind)
    {
        var tables = SchemeMgr.singleton.GetBuildingInfoMgr();
        if (tables.GetBuildingBaseInfo(kind) is not { } info || !BuildingKind.Of(info).HasCards)
        {
            return false;
        }
        var level = Buildings.GetBuildingCardLevel(kind); // counted from 0
        if (Buildings.GetBuildingData(kind, level) is { } building) // an upgrade on the island also needs a free builder, and maybe other buildings
        {
            return Buildings.CanUpgrade(building, CheckRes: true);
        }
        var next = tables.GetBuildingInfo(kind, Math.Max(level, 0) + 1)?.aBuildingLevelInfo; // otherwise, cards and gold are enough
        return next?.UpItem is [var price, ..]
            && ItemSys.GetInstance().GetItemCount(price.ItemId) >= price.Num
            && PlayerSys.GetInstance().GetResource_Gold() >= next.UpConsume_GOLD;
    }

    /// <summary>Updates two marks, not a number: that there is room for new buildings, or otherwise that a building can be upgraded.</summary>
    private void ShowBuildingNum()
    {
        Image_Building_Flag.SetActive(Buildings.GetCityUnBuildCount() > 0); // how many more buildings the player can build
        ShowBuildingCanUpdateFlag(Buildings.GetBuildingCanUpdate());
    }

    /// <summary>Shows the mark for a possible upgrade, unless the mark for new buildings is shown.</summary>
    private void ShowBuildingCanUpdateFlag(bool canUpgrade)
    {
        Image_BuildingCreateFlag.SetActive(Image_Building_Flag.ActiveSelf);
        Image_BuildingUpgradeFlag.SetActive(canUpgrade && !Image_Building_Flag.ActiveSelf);
    }

    /// <summary>Shows the number of free builders and of all builders, not a list.</summary>
    private void ShowBuildingList() =>
        Controls.Get<Label>("Text_BuildingList").Text = $"{Buildings.BuildingListMaxNum - Buildings.GetBuildingListCount()}/{Buildings.BuildingListMaxNum}";
}
