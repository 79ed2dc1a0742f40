using Vantor.UI.Build;

namespace Vantor.UI.Main;

/// <content>
/// The part of the main screen with the three buttons for building. Btn_Menu_Build opens the list of all kinds of buildings, in which the player unlocks
/// and upgrades them. Btn_Building opens the list of buildings to place on the island. Btn_BuildingList opens the list of the builders' work.
/// </content>
public sealed partial class MainUI
{
    /// <summary>The race that was last selected in the list of buildings to place; 0 for all.</summary>
    private int _lastRace;

    /// <summary>Whether Btn_Menu_Build has a mark, because the player can upgrade a kind of building. A click on the button removes the mark.</summary>
    public static bool BUILD_FLAG { get; private set; }

    private void InitBuild()
    {
        Controls.OnClick("Btn_Menu_Build", OnBtnMenuBuildClick);
        Controls.OnClick("Btn_BuildingList", static () => UIMgr.instance.OpenPanel<BuildingQueuePanel>().ShowQueuePanelInfo());
        ShowBuildFlag();
        ShowBuildingList();
        SkinObject.AddComponent<NewBuildings>(); // presents the kinds that the player has just unlocked
    }

    private void RegisterSysMsg_Build()
    {
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, ShowBuildFlag);
        this.Hear(SysMessageTypes.SMT_Building_LevelUp, ShowBuildFlag);
        this.Hear(SysMessageTypes.SMT_Building_NewUnLock, ShowBuildFlag);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, On_SMT_Item_RefreshItemList);
        this.Hear(SysMessageTypes.SMT_Building_RefreshBuildingInfo, ShowBuildingList);
        this.Hear(SysMessageTypes.SMT_Builidng_DelBuilding, ShowBuildingList);
        this.Hear(SysMessageTypes.SMT_Builidng_RefreshBuildinStatus, ShowBuildingList);
        this.Hear(SysMessageTypes.SMT_Building_RefreshQueue, ShowBuildingList);
    }

    private void On_SMT_Item_RefreshItemList()
    {
        ShowBuildFlag();
        Buildings.CheckBuildingUpdate(post: true); // checks again which buildings on the island can be upgraded
    }

    private void OnBtnMenuBuildClick()
    {
        HideBars();
        UIMgr.instance.OpenPanel<BuildingListViewPanel>().Show(RaceId: 0); // 0 for all races
        SetBuildFlag(false);
    }

    /// <summary>Called when the player clicks Btn_Building, which <see cref="InitFunction"/> sets up with the buttons of the other features.</summary>
    private void OnBtn_BuildingClick()
    {
        UIMgr.instance.HidePanelBase(UILayer.Panel);
        CloseBuildingButton();
        var list = UIMgr.instance.OpenPanel<BuildingLayListPanel>();
        list.OnLayListPanelCloseEvent += race => _lastRace = race;
        list.InitLayList(_lastRace);
    }

    /// <summary>Marks Btn_Menu_Build if the player can upgrade any kind of building.</summary>
    private void ShowBuildFlag()
    {
        var kinds = SchemeMgr.singleton.GetBuildingInfoMgr();
        var cards = Buildings.GetUnlockBuildings(); // the level of each unlocked kind's card
        SetBuildFlag(cards?.Any(card => kinds.GetBuildingBaseInfo(card.Key) is { } kind && BuildingListItem.CanUpgrade(kind, card.Value)) == true);
    }

    private void SetBuildFlag(bool isOn)
    {
        BUILD_FLAG = isOn;
        Controls.Get("Image_Build_Flag").SetActive(isOn);
    }

    /// <summary>
    /// Shows how many builders are free, such as "1/2". Also shows a plus if the player can place another building, or otherwise an arrow if a building on
    /// the island can be upgraded.
    /// </summary>
    private void ShowBuildingList()
    {
        var builders = Buildings.BuildingListMaxNum;
        var canUpgrade = Buildings.GetBuildingCanUpdate();
        var canPlace = Buildings.GetCityUnBuildCount() > 0;
        Controls.Get<Label>("Text_BuildingList").Text = $"{builders - Buildings.GetBuildingListCount()}/{builders}";
        Controls.Get("Image_BuildingCreateFlag").SetActive(canPlace); // the plus
        Controls.Get("Image_Building_Flag").SetActive(canPlace); // its background
        Controls.Get("Image_BuildingUpgradeFlag").SetActive(canUpgrade && !canPlace); // the arrow
    }
}
