using Vantor.Sys.Item;
using Vantor.UI.Build;

namespace Vantor.UI.Main;

/// <content>
/// The part of the main screen with the three buttons for building. Btn_Menu_Build opens the list of all kinds of buildings, in which the player unlocks
/// and upgrades them. Btn_Building opens the list of buildings to place on the island. Btn_BuildingList opens the list of the builders' work.
/// </content>
public sealed partial class MainUI
{
    /// <summary>The arrow on Btn_Menu_Build: the player can upgrade a kind of building.</summary>
    private SceneObject Image_Build_Flag = null!;

    /// <summary>The background of the plus on Btn_Building, <see cref="Image_BuildingCreateFlag"/>.</summary>
    private SceneObject Image_Building_Flag = null!;

    /// <summary>The plus on Btn_Building: the player can place another building.</summary>
    private SceneObject Image_BuildingCreateFlag = null!;

    /// <summary>The arrow on Btn_BuildingList: a building on the island can be upgraded. Hidden while the plus is shown.</summary>
    private SceneObject Image_BuildingUpgradeFlag = null!;

    /// <summary>The race that was last selected in the list of buildings to place; 0 for all.</summary>
    private int _lastRace;

    /// <summary>Whether Btn_Menu_Build has a mark, because the player can upgrade a kind of building. A click on the button removes the mark.</summary>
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
        // Without a building of this kind and level on the island, cards and gold are enough for the mark.
        // The list behind the button also checks the other buildings that the next level requires.
        var next = tables.GetBuildingInfo(kind, Math.Max(level, 0) + 1)?.aBuildingLevelInfo;
        return next?.UpItem is [var price, ..]
            && ItemSys.GetInstance().GetItemCount(price.ItemId) >= price.Num
            && PlayerSys.GetInstance().GetResource_Gold() >= next.UpConsume_GOLD;
    }

    /// <summary>Updates two marks, not a number: the plus if the player can place another building, or otherwise the arrow for a possible upgrade.</summary>
    private void ShowBuildingNum()
    {
        Image_Building_Flag.SetActive(Buildings.GetCityUnBuildCount() > 0); // how many more buildings the player can build
        ShowBuildingCanUpdateFlag(Buildings.GetBuildingCanUpdate());
    }

    /// <summary>Shows the plus if its background is shown. Otherwise shows the arrow if a building on the island can be upgraded.</summary>
    private void ShowBuildingCanUpdateFlag(bool canUpgrade)
    {
        Image_BuildingCreateFlag.SetActive(Image_Building_Flag.ActiveSelf);
        Image_BuildingUpgradeFlag.SetActive(canUpgrade && !Image_Building_Flag.ActiveSelf);
    }

    /// <summary>Shows the number of free builders and of all builders, such as "1/2", not a list.</summary>
    private void ShowBuildingList() =>
        Controls.Get<Label>("Text_BuildingList").Text = $"{Buildings.BuildingListMaxNum - Buildings.GetBuildingListCount()}/{Buildings.BuildingListMaxNum}";
}
