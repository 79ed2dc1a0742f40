using Vantor.Game.Building;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>
/// The drawer in which the player chooses the heroes that guard buildings. Each flag in the drawer stands for a building, and shows its guard.
/// In edit mode, changes go to the layout editor instead of the server.
/// </summary>
public sealed partial class GarrisonPanel : UIBase_Panel
{
    private const int _editorMode = 1;

    /// <summary>The usual number of flags. Flags without a building are locked. If the player has more buildings, there are more flags.</summary>
    private const int FLAG_MAX = 5;

    /// <summary>The highest number of flags.</summary>
    private const int _maxFlags = 12;

    /// <summary>Offset in cells from a building to the point at which the camera looks. "Lock" is a misspelt "look".</summary>
    private static readonly Vector2 LockAtPos = new(2, 2);

    /// <summary>Ids of the buildings that the flags stand for, newest first. Locked flags come before them and have ids below 0.</summary>
    private readonly List<int> BaseIdList = [];

    /// <summary>Ids of buildings that the panel omits. Heroes who guard these buildings are omitted, too.</summary>
    private IReadOnlyCollection<int> _FilterIds = [];
    private TabCtrl Image_ListBaseCtrl = null!;
    private HeroListView _HeroListView = null!;
    private bool _Inited;

    /// <summary>Whether changes go to the layout editor instead of the server.</summary>
    private bool _EditMode;

    /// <summary>Id of the selected building, whose guard the player can change; 0 for none.</summary>
    private int _BaseId;

    /// <summary>Id of the hero whose card was clicked last, and the time in which another click on it doesn't undo the first one.</summary>
    private (int Hero, ClickPause Pause) _lastClick;

    private static HeroSys Heroes => HeroSys.GetInstance();

    private static LayoutManagerSceneController Layout => LayoutManagerSceneController.GetInstance();

    private HeroRaceRelationCtrl RaceBonusIcon => Controls.Get("Btn_Synergy_Race").GetOrAddComponent<HeroRaceRelationCtrl>();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.GarrisonPanel_prefab;

    public override void OnCreate()
    {
        NeedPanelBase = false; // no dimmed background
        CloseWith("Close_Button");
        RaceBonusIcon.ItemClickEvent += static (_, _) => UIMgr.instance.OpenPanel<RaceRelationShipTip>().ShowSelf();
        Controls.OnClick("Btn_Flag", () => ShowFlagRow(!Controls.Get("Image_ListBase").ActiveSelf));
        Controls.OnClick("Btn_Race", () =>
        {
            Controls.Get("GO_Race").SetActive(!Controls.Get("GO_Race").ActiveSelf);
            Controls.Get("Image_Menu").SetActive(false);
        });
        Controls.OnClick("Button_Sort", () => Controls.Get("GO_Race").SetActive(false));
        Controls.OnClick("Btn_Info", ShowGuard);
        this.Hear<int>(SysMessageTypes.SMT_Hero_Bind, ShowBindResult);
        this.Hear<int>(SysMessageTypes.SMT_Hero_UnBind, ShowChange);
        this.HearResult(SysMessageTypes.SMT_Builidng_HeroBaseStatus, UpdateSelectedBuilding);
        this.Hear(SysMessageTypes.SMT_Hero_Refresh, () =>
        {
            _HeroListView.Refresh();
            UpdateGuards();
        });
    }

    /// <summary>Hides the main screen's buttons again, which the closed panel has shown.</summary>
    public override void OnReshowed() => HideMainButtons();

    public override void OnClosed()
    {
        base.OnClosed();
        if (_EditMode)
        {
            Layout.UnCheckShader(); // no building is selected any more
            return;
        }
        SelfSceneController.GetInstance().UnCheckShader();
        // The player can have clicked a building behind the panel, which lifts or selects it.
        SelfSceneController.GetInstance().DownMoveBuilding();
        BuildingMove.GetInstance().Deselect();
        Post(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation); // shows the main screen's buttons again
    }

    /// <summary>Sets up the panel. Only the first call has an effect.</summary>
    /// <param name="mode">1 in the layout editor, otherwise 0.</param>
    public void Init(int mode)
    {
        if (_Inited)
        {
            return;
        }
        _Inited = true;
        _EditMode = mode == _editorMode;
        HideMainButtons();
        _HeroListView = new HeroListView(Controls, HeroListType.Owned, HeroCardKind.Small, _FilterIds)
        {
            GuardedBuildingOf = hero => GuardedBuildingOf(hero.HeroId),
        };
        _HeroListView.OnItemClickEvent += (_, hero) => OnHeroClick(hero.aData.HeroId);
        _HeroListView.OnListChanged += race =>
        {
            Controls.Get("GO_Race").SetActive(false);
            Controls.Get<Image>("Image_ChosenRace").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceMemuIcon(race, isSelected: false);
        };
        CreateFlags();
    }

    /// <summary>Selects a building, and lists the player's heroes, even those that guard other buildings.</summary>
    public void BindHero(int building)
    {
        Init(mode: 0); // has no effect if the layout editor has already called Init
        SetFalgSelected(building);
        _HeroListView.ShowHeroList();
        UpdateGuards();
    }

    /// <summary>Hides the buttons of the main screen. Does nothing in the layout editor, which is shown without the main screen.</summary>
    private void HideMainButtons()
    {
        if (!_EditMode)
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 1, null);
        }
    }

    /// <summary>Returns the id of the hero that guards a building; 0 for none.</summary>
    private int GuardOf(int building) => _EditMode ? Layout.GetBindHero(building) : Heroes.GetHeroDataByBaseId(building)?.HeroId ?? 0;

    /// <summary>Returns the id of the building that a hero guards; 0 for none.</summary>
    private int GuardedBuildingOf(int hero) => _EditMode ? Layout.GetBindBuildingId(hero) : Heroes.GetHeroDataByHeroId(hero)?.BaseId ?? 0;

    private static string NameOf(int hero) => Text(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero)!.NameId);

    private void CreateFlags()
    {
        var tables = SchemeMgr.singleton.GetBuildingInfoMgr();
        List<BuildingData> buildings = _EditMode ? Layout.GetBuildingDataList() : BuildingSys.GetInstance().GetCityBuildingInfoList();
        BaseIdList.AddRange(buildings
            .Where(building => building.aInfo != null && tables.CheckCanGarrison(building.aInfo) && !_FilterIds.Contains(building.IndexId))
            .Select(static building => building.IndexId).OrderDescending().Take(_maxFlags));
        while (BaseIdList.Count < FLAG_MAX)
        {
            BaseIdList.Insert(0, -BaseIdList.Count - 1);
        }
        var row = Controls.Get("Image_ListBase");
        for (var i = 0; i < BaseIdList.Count; i++)
        {
            var flag = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.FlagButton_prefab, row.Transform)!;
            flag.Name = $"BtnFlag_{i + 1}";
            var portrait = flag.AddComponent<HeroSmallCtrl>();
            portrait.ShowIndexId(BaseIdList.Count - i, i); // the last flag in the row has number 1
            portrait.DragParent = SkinObject.Transform;
            portrait.OnHeroDragEnd += SwapGuards;
        }
        Image_ListBaseCtrl = row.AddComponent<TabCtrl>();
        Image_ListBaseCtrl.InitTab("BtnFlag_");
        Image_ListBaseCtrl.ItemClickEvent += (_, index) => OnBtnFlagClick(BaseIdList[index]);
    }

    private void ShowFlagRow(bool isShown)
    {
        Controls.Get("Image_ListBase").SetActive(isShown);
        Controls.Get("Image_Selected").SetActive(isShown);
        Controls.Get("Image_Normal").SetActive(!isShown);
    }

    /// <summary>Selects the building of a flag. Returns false for a locked flag.</summary>
    private bool OnBtnFlagClick(int building)
    {
        if (building < 1)
        {
            return false;
        }
        _BaseId = building;
        if (_EditMode)
        {
            Layout.LookAtBuilding(building, LockAtPos);
        }
        else
        {
            SelfSceneController.GetInstance().LookAtBuilding(building, LockAtPos, buildingUp: false, showBuildingList: false); // buildingUp would lift it instead of selecting it
        }
        UpdateGuards();
        return true;
    }

    /// <summary>Selects a building's flag, which also selects the building. Does nothing if the building has no flag.</summary>
    private void SetFalgSelected(int building)
    {
        if (BaseIdList.IndexOf(building) is >= 0 and var flag)
        {
            Image_ListBaseCtrl.SetSelectedTab(flag);
        }
    }

    private void UpdateGuards()
    {
        for (var i = 0; i < BaseIdList.Count; i++)
        {
            var hero = BaseIdList[i] < 1 ? HeroSmallCtrl.Locked : GuardOf(BaseIdList[i]);
            Image_ListBaseCtrl.GetTabObj(i)!.GetComponent<HeroSmallCtrl>()!.ShowHero(hero == 0 ? HeroSmallCtrl.Empty : hero);
        }
        RaceBonusIcon.ShowSelfRelation();
        var guard = _BaseId > 0 ? GuardOf(_BaseId) : 0;
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(guard);
        Controls.Get<Label>("Text_HeroName").Text = info == null ? "" : Text(info.NameId);
        Controls.Get("Btn_Info").SetActive(info != null);
        _HeroListView.Choose(guard);
    }

    /// <summary>
    /// Updates the flags and the list after a hero has begun or stopped guarding a building. The building's former guard may have been replaced.
    /// </summary>
    private void ShowChange(int hero)
    {
        var formerGuard = _HeroListView.Chosen;
        UpdateGuards();
        _HeroListView.RefeshHeroData(hero);
        _HeroListView.RefeshHeroData(formerGuard);
    }

    private void ShowGuard()
    {
        if (Heroes.GetHeroDataByHeroId(GuardOf(_BaseId)) is { } guard)
        {
            UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(guard);
        }
    }

    /// <summary>Lets a hero guard the selected building. A hero who already guards a building leaves it instead. Ignores the second click of a double click.</summary>
    private void OnHeroClick(int hero)
    {
        const int alreadyOnGuardText = 20813;
        const int heroHasLeftText = 20814;
        const int takesOverText = 20815;
        if (!_lastClick.Pause.TakeClick() && hero == _lastClick.Hero)
        {
            return;
        }
        _lastClick.Hero = hero;
        Controls.Get("GO_Race").SetActive(false);
        var building = GuardedBuildingOf(hero);
        if (building > 0)
        {
            if (building != _BaseId)
            {
                Toast(Text(heroHasLeftText, NameOf(hero))); // the hero guarded another building than the selected one
                SetFalgSelected(building);
            }
            DoUnBindHero(hero, building);
        }
        else if (SchemeMgr.singleton.GetHeroInfoMgr().GetSameHero(hero) is > 0 and var counterpart && GuardedBuildingOf(counterpart) > 0)
        {
            Toast(alreadyOnGuardText); // a guest hero (a temporary copy) and the original can't both guard buildings
        }
        else if (_BaseId > 0)
        {
            if (GuardOf(_BaseId) is > 0 and var guard)
            {
                Toast(Text(takesOverText, NameOf(hero), NameOf(guard)));
            }
            DoBindHero(hero, _BaseId);
        }
    }

    /// <summary>Swaps the guards of two buildings after the portrait on one flag has been dropped on another flag.</summary>
    private void SwapGuards(HeroSmallCtrl portrait, Vector2 dropPoint)
    {
        var targetFlag = Enumerable.Range(0, BaseIdList.Count)
            .FirstOrDefault(i => Image_ListBaseCtrl.GetTabObj(i)!.Transform is RectTransform flag
                && flag.Rect.Contains(flag.FromScreen(dropPoint)), -1);
        if (targetFlag < 0 || targetFlag == portrait.GetItemId() || BaseIdList[targetFlag] < 1)
        {
            return;
        }
        var (sourceBuilding, targetBuilding) = (BaseIdList[portrait.GetItemId()], BaseIdList[targetFlag]);
        var (sourceGuard, targetGuard) = (GuardOf(sourceBuilding), GuardOf(targetBuilding));
        DoUnBindHero(sourceGuard, sourceBuilding);
        DoUnBindHero(targetGuard, targetBuilding);
        DoBindHero(targetGuard, sourceBuilding);
        DoBindHero(sourceGuard, targetBuilding);
        if (targetBuilding != _BaseId)
        {
            SetFalgSelected(targetBuilding);
        }
    }

    private void DoBindHero(int hero, int building) => PassChange(SysMessageTypes.SMT_Hero_Bind2, hero, building, Heroes.BindHero);

    private void DoUnBindHero(int hero, int building) => PassChange(SysMessageTypes.SMT_Hero_UnBind2, hero, building, Heroes.UnBindHero);

    /// <summary>Passes a change to the layout editor or to the server.</summary>
    /// <param name="hero">Id of the hero; nothing happens with 0.</param>
    private void PassChange(SysMessageTypes toEditor, int hero, int building, Action<int, int> toServer)
    {
        if (hero < 1)
        {
            return;
        }
        if (!_EditMode)
        {
            toServer(hero, building);
            return;
        }
        SysMessageMgr.GetInstance().SendMessage(toEditor, hero, building);
        ShowChange(hero);
    }

    private void UpdateSelectedBuilding(int building)
    {
        if (building == _BaseId)
        {
            SetFalgSelected(building); // selects the building again, to update the range that is shown around it
        }
    }

    private void ShowBindResult(int result, int hero)
    {
        if (result != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(result, $"绑定失败:{result}"); // "The assignment has failed."
        }
        ShowChange(hero);
    }
}
