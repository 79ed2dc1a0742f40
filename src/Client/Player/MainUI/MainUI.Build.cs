using Vantor.Sys.Item;
using Vantor.UI.Build;

namespace Vantor.UI.Main;

/// <content>
/// The three buttons for building, and the marks on them:
/// Btn_Menu_Build opens the list of all kinds of buildings. An arrow marks the button if the player can upgrade all buildings of a kind at once.
/// Btn_Building opens the list of buildings to place on the island. A plus marks the button if the core allows another building.
/// Btn_BuildingList opens the list of the builders' work. An arrow marks the button if the player can upgrade a single building.
/// While the plus is shown, this arrow is hidden.
/// </content>
public sealed partial class MainUI
{
    /// <summary>The arrow on Btn_Menu_Build.</summary>
    private SceneObject Image_Build_Flag = null!;

    /// <summary>The plus on Btn_Building.</summary>
    private SceneObject Image_BuildingCreateFlag = null!;

    /// <summary>The background of the plus on Btn_Building.</summary>
    private SceneObject Image_Building_Flag = null!;

    /// <summary>The arrow on Btn_BuildingList.</summary>
    private SceneObject Image_BuildingUpgradeFlag = null!;

    /// <summary>The race that was last selected in the list of buildings to place; 0 for all.</summary>
    private int clickId;

    /// <summary>Whether Btn_Menu_Build is marked, because the player can upgrade a kind of building.</summary>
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
        SkinObject.AddComponent<NewBuildings>(); // presents the kinds that the player has just unlocked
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
        Buildings.CheckBuildingUpdate(notifiesScreens: true); // updates the marks on the buildings themselves
    }

    private void On_SMT_PlayerResourceUpdate()
    {
        ShowBuildFlag();
        _PlayerHeadCtrl.UpdateExp();
        ShowBuildingNum(); // the marks for new buildings and upgrades
    }

    private void OnBtnMenuBuildClick()
    {
        HideButtonBars();
        UIMgr.instance.OpenPanel<BuildingListViewPanel>().Show(RaceId: 0); // 0 for all races
        SetBuildFlag(false);
    }

    /// <summary>Called when the player clicks Btn_Building, which <see cref="InitFeatures"/> sets up with the buttons of the other features.</summary>
    private void OnBtn_BuildingClick()
    {
        UIMgr.instance.HidePanelBase(UILayer.Panel);
        CloseBuildingButton();
        var list = UIMgr.instance.OpenPanel<BuildingLayListPanel>();
        list.OnLayListPanelCloseEvent += race => clickId = race;
        list.InitLayList(clickId);
    }

    /// <summary>Marks Btn_Menu_Build if the player can upgrade any kind of building.</summary>
    private void ShowBuildFlag() => SetBuildFlag(Buildings.GetUnlockBuildings()?.Keys.Any(CanUpgradeKind) == true);

    private void SetBuildFlag(bool isMarked)
    {
        BUILD_FLAG = isMarked;
        Image_Build_Flag.SetActive(isMarked);
    }

    /// <summary>Whether the player can upgrade all buildings of a kind now.</summary>
    private static bool CanUpgradeKind(int kind)
    {
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(kind) is not { } info || !BuildingKind.Of(info).IsUnlockedByCard)
        {
            return false;
        }
        var level = Buildings.GetBuildingCardLevel(kind);
        var building = Buildings.GetBuildingData(kind, level); // null if no building of this kind on the island has this level
        return building == null
            ? CanPayForKind(kind, level) && NeededBuilding.For(kind, level).Count == 0
            : Buildings.CanUpgrade(building, CheckRes: true);
    }

    /// <summary>Whether the player has enough cards and gold to upgrade a kind of building.</summary>
    /// <param name="level">The kind's card level; a negative number counts as 0.</param>
    private static bool CanPayForKind(int kind, int level)
    {
        var next = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(kind, Math.Max(level, 0) + 1)?.aBuildingLevelInfo;
        return next?.UpItem is [var cards, ..]
            && ItemSys.GetInstance().GetItemCount(cards.ItemId) >= cards.Num
            && PlayerSys.GetInstance().GetResource_Gold() >= next.UpConsume_GOLD;
    }

    /// <summary>Updates the marks on Btn_Building and Btn_BuildingList. Despite its name, shows no number.</summary>
    private void ShowBuildingNum()
    {
        var canPlaceMore = Buildings.GetCityUnBuildCount() > 0; // the number of buildings that the core still allows
        Image_Building_Flag.SetActive(canPlaceMore);
        ShowBuildingCanUpdateFlag(Buildings.GetBuildingCanUpdate());
    }

    /// <summary>Shows the plus if the player can place another building, or else the arrow if a building can be upgraded.</summary>
    private void ShowBuildingCanUpdateFlag(bool canUpgrade)
    {
        var canPlaceMore = Image_Building_Flag.ActiveSelf; // the background of the plus, which ShowBuildingNum has updated
        Image_BuildingCreateFlag.SetActive(canPlaceMore);
        Image_BuildingUpgradeFlag.SetActive(canUpgrade && !canPlaceMore);
    }

    /// <summary>Updates the text on Btn_BuildingList, which says how many builders are free, such as "1/2".</summary>
    private void ShowBuildingList()
    {
        var builders = Buildings.BuildingListMaxNum;
        var freeBuilders = builders - Buildings.GetBuildingListCount();
        Controls.Get<Label>("Text_BuildingList").Text = $"{freeBuilders}/{builders}";
    }
}
