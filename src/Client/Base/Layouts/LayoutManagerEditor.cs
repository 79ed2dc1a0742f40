using BuildingMsg;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.LayoutManager;
using Vantor.UI.Build;
using Vantor.UI.Role;

namespace Vantor.UI.LayoutManager;

/// <summary>The panel in which the player edits a layout: a plan of where the island's buildings stand.</summary>
public sealed partial class LayoutManagerEditor : UIBase_Panel
{
    /// <summary>Id of the landscape around the island, in MapRes.json.</summary>
    private const short _surroundingsId = 1;

    /// <summary>The first id that the editor gives to buildings. Ids kept from the island are lower.</summary>
    private const int _firstId = 10;

    /// <summary>From this level of the core on, counted from 0, the hint for beginners isn't shown any more.</summary>
    private const int _beginnerLevel = 5;

    /// <summary>Whether the hint for beginners may still be shown.</summary>
    private static bool ShowTip = true;

    /// <summary>The kinds of all buildings, placed or in the list, by the building's id. The scene uses the same dictionary.</summary>
    private readonly Dictionary<int, int> BuildingServerIdList = [];

    /// <summary>The layout that the player is editing. The buildings' positions are only updated when the player saves or leaves.</summary>
    private LAYOUT_INFO EditLayout = new();

    /// <summary>Shows the buttons of the selected building.</summary>
    private LayoutManagerMain _LayoutManagerMain = null!;
    private Label PanelText = null!;
    private Label Text_BuildingNum = null!;
    private SceneObject Image_InfoTip = null!;

    /// <summary>How many buildings the island may have.</summary>
    private int MaxNum;

    /// <summary>Whether closing the editor leads back to the previous view. False when a battle in the Peak Arena begins.</summary>
    private bool DoBack = true;

    private static LayoutManagerSceneController Map => LayoutManagerSceneController.GetInstance();

    private static BuildingSys Buildings => BuildingSys.GetInstance();

    private static BuildingInfoMgr Kinds => SchemeMgr.singleton.GetBuildingInfoMgr();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.LayoutManager.Prefab.LayoutEditor_prefab;

    public override void OnCreate()
    {
        NeedPanelBase = false; // no dimmed background
        this.HearResult(SysMessageTypes.SMT_LayoutManager_Remove, MoveToList);
        this.HearResult(SysMessageTypes.SMT_LayoutManager_Garrision, OpenGarrison);
        this.Hear(SysMessageTypes.SMT_Arena_MatchReady_Before, () => DoBack = false);
        this.Hear<int>(SysMessageTypes.SMT_Hero_UnBind2, HideHero);
        this.Hear<int>(SysMessageTypes.SMT_Hero_Bind2, ShowHero);
        this.HearResult(SysMessageTypes.SMT_LayoutManager_Save, On_SMT_LayoutManager_Save);

        Controls.OnClick("Btn_Close", OnBtn_CloseClick);
        Controls.OnClick("Button_RemoveAll", AskToRemoveAll);
        Controls.OnClick("Button_Save", OnButton_SaveClick);
        PanelText = Controls.Get("Btn_Close").Transform.Find("Text")!.GetComponent<Label>()!;
        Text_BuildingNum = Controls.Get<Label>("Text_BuildingNum");
        InitBuildingList();
        InitRaceTabs();

        ResetCullingMask(); // shows the scene again, if a panel that was opened earlier has hidden it
        SceneController.singleton.EnterLayoutManager(_surroundingsId);
        _LayoutManagerMain = UIMgr.instance.OpenPanel<LayoutManagerMain>();
        _LayoutManagerMain.InitPopup(Controls.Get("GO_Popup").Transform);

        Image_InfoTip = Controls.Get("Image_InfoTip");
        Image_InfoTip.SetActive(ShowTip && Buildings.GetCenterBuildingData()?.Level < _beginnerLevel);
    }

    /// <summary>Loads a layout. An empty slot starts with the buildings that can't be removed.</summary>
    public void ShowLayout(int slot)
    {
        var layouts = LayoutManagerSys.GetInstance();
        MaxNum = Buildings.GetBuildingMaxNum();
        PanelText.Text = layouts.GetLayoutName(slot);
        EditLayout = layouts.GetLayout((uint)slot)?.Clone() ?? new LAYOUT_INFO();
        EditLayout.LayoutIdx = (uint)slot;
        var flags = new Dictionary<int, int>(); // the state of each hero camp's flag, by the id that the camp has in the editor
        var next = _firstId;
        foreach (var (entry, building) in EditLayout.Data.Zip(FindBuildings(EditLayout)))
        {
            flags[next] = building == null ? 0 : Buildings.GetHeroBaseStatus(building.IndexId);
            entry.IndexID = (uint)next++;
        }
        if (EditLayout.Data.Count == 0)
        {
            EditLayout.Data.Add(FixedBuildings(layouts.GetLayout(layouts.CurLayoutId)));
        }
        Map.SetEditLayout(EditLayout);
        Map.ClearHeroBindList();
        foreach (var entry in EditLayout.Data)
        {
            var serverId = (int)entry.IndexID;
            BuildingServerIdList[serverId] = entry.BuildingId;
            Map.AddBuilind(serverId, entry.BuildingId, (short)entry.PosX, (short)entry.PosY);
            Map.SetBuildingFlag(entry.IndexID, (uint)flags.GetValueOrDefault(serverId));
            ShowBindHero(serverId, entry.HeroId);
        }
        Map.MineReset(); // attaches the small buildings to those on which they stand
        Map.SetBuildingServerIdList(BuildingServerIdList);
        InitBuildingItemList(next);
        ShowText_BuildingNum();
        _RaceMenuCtrl.SetSelectedTab(0);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        _LayoutManagerMain.CloseBuildingButton();
        _LayoutManagerMain.Close();
        if (DoBack)
        {
            SceneController.singleton.Leave(E_ViewStatus.LAYOUT_MANAGER);
        }
        else
        {
            MapLayoutView.GetInstance().CloseMap();
        }
    }

    private static string NameOf(int BuildingId) => Text(Kinds.GetBuildingBaseInfo(BuildingId)?.NameId ?? 0);

    /// <summary>Returns which building of the island each entry of a layout stands for; null if the player doesn't have this building yet.</summary>
    private static List<BuildingData?> FindBuildings(LAYOUT_INFO layout) => layout.LayoutIdx == LayoutManagerSys.GetInstance().CurLayoutId
        ? [.. layout.Data.Select(static entry => Buildings.GetBuildingData((int)entry.IndexID))]
        : LayoutMatch.Assign(Kinds.aBuildingInfoList, layout.Data.Select(static entry => entry.BuildingId), Buildings.GetCityBuildingInfoList(),
            static building => (building.IndexId, building.BuildingId));

    /// <summary>Returns those buildings of a layout that must stay on the island, without their heroes.</summary>
    private static IEnumerable<LAYOUT_DATA> FixedBuildings(LAYOUT_INFO? layout) =>
        from entry in layout?.Data ?? []
        where Kinds.GetBuildingBaseInfo(entry.BuildingId)?.WhetherRemove == 0
        select new LAYOUT_DATA { IndexID = entry.IndexID, BuildingId = entry.BuildingId, PosX = entry.PosX, PosY = entry.PosY };

    /// <summary>Shows the hero who is already stationed in a building. Does nothing if <paramref name="heroId"/> is 0.</summary>
    private static void ShowBindHero(int serverId, int heroId)
    {
        if (heroId > 0)
        {
            Map.AddHero(serverId, heroId);
        }
    }

    /// <summary>Shows the number of placed buildings, which is highlighted while there is room for more.</summary>
    private void ShowText_BuildingNum() => Text_BuildingNum.Text = BuildingAllowance.Describe(EditLayout.Data.Count, MaxNum);

    /// <summary>Shows or hides the hint for beginners, now and when the editor opens again.</summary>
    private void SetImageInfoTipVisible(bool isShown)
    {
        ShowTip = isShown;
        Image_InfoTip.SetActive(isShown);
    }

    /// <summary>Opens the panel in which the player chooses a hero for a building.</summary>
    private void OpenGarrison(int serverId)
    {
        const int layoutMode = 1; // the panel then changes the layout, not the island
        var panel = UIMgr.instance.OpenPanel<GarrisonPanel>();
        panel.Init(layoutMode);
        panel.BindHero(serverId);
    }

    /// <summary>Called when the player has stationed a hero in a building. Shows the hero there, in place of the former one.</summary>
    private void ShowHero(int heroId, int serverId)
    {
        if (Map.GetBindHero(serverId) > 0)
        {
            Map.RemoveHero(serverId);
        }
        Map.AddHero(serverId, heroId);
    }

    private void HideHero(int serverId)
    {
        Map.RemoveHero(serverId);
    }
}
