using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>
/// Which hero guards which camp, in a drawer at the lower edge: a touch on a hero sends him to the chosen camp, or takes him out of
/// his own, and guards can be dragged from camp to camp. For a saved layout (edit mode) the layout editor is told instead of the server.
/// </summary>
public sealed class GarrisonPanel : UIBase_Panel
{
    private const int _editMode = 1;

    private static readonly Vector2 _besideBuilding = new(2, 2);

    /// <summary>The buildings with room for a hero, the newest first.</summary>
    private readonly List<int> BaseIdList = [];

    private readonly HeroListSortMgr_Owned _owned = new();
    private TabCtrl _flags = null!;
    private HeroListView _HeroListView = null!;
    private bool _Inited;
    private bool _isEditing;
    private int _BaseId;

    private static HeroSys Heroes => HeroSys.GetInstance();

    private static LayoutManagerSceneController Layout => LayoutManagerSceneController.GetInstance();

    /// <summary>Those who guard something.</summary>
    private RaceRelationShip Team => RaceRelationShip.Of(Heroes.GetHeroList().Where(hero => BaseOf(hero.HeroId) > 0));

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.GarrisonPanel_prefab;

    public override void OnCreate()
    {
        NeedPanelBase = false;
        CloseWith("Close_Button");
        Controls.Get("Btn_Synergy_Race").GetOrAddComponent<HeroRaceRelationCtrl>().ItemClickEvent += (_, _) => UIMgr.instance.OpenPanel<RaceRelationShipTip>().Show(Team);
        Controls.OnClick("Btn_Race", () =>
        {
            Controls.Get("GO_Race").SetActive(!Controls.Get("GO_Race").ActiveSelf);
            Controls.Get("Image_Menu").SetActive(false);
        });
        Controls.OnClick("Button_Sort", () => Controls.Get("GO_Race").SetActive(false));
        Controls.OnClick("Btn_Info", ShowGuard);
        _HeroListView = new HeroListView(Controls, _owned) { BaseOf = hero => BaseOf(hero.HeroId) };
        _HeroListView.OnItemClickEvent += (_, hero) => OnHeroPressed(hero.aData.HeroId);
        _HeroListView.RaceChosen += () => Controls.Get("GO_Race").SetActive(false);
        _flags = Controls.Get("Image_ListBase").AddComponent<TabCtrl>();
        this.Hear(SysMessageTypes.SMT_Hero_Bind, OnBound);
        foreach (var change in (SysMessageTypes[])[SysMessageTypes.SMT_Hero_UnBind, SysMessageTypes.SMT_Hero_Refresh, SysMessageTypes.SMT_Builidng_HeroBaseStatus])
        {
            this.Hear(change, Show);
        }
    }

    public override void OnClosed()
    {
        base.OnClosed();
        if (_isEditing)
        {
            Layout.UnCheckShader();
            return;
        }
        SelfSceneController.GetInstance().UnCheckShader();
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 0, null);
    }

    /// <summary>Buildings to leave out, with their guards; to be called before <see cref="Init"/>.</summary>
    public void SetFilter(IReadOnlyCollection<int> buildings) => _owned.BaseIds = buildings;

    /// <param name="mode">1 in the layout editor.</param>
    public void Init(int mode)
    {
        if (_Inited)
        {
            return;
        }
        _Inited = true;
        _isEditing = mode == _editMode;
        if (!_isEditing)
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_PlayMoveBuildingUIAnimation, 1, null);
        }
        _flags.InitTab<GarrisonDragCtrl>("BtnFlag_");
        var tables = SchemeMgr.singleton.GetBuildingInfoMgr();
        List<BuildingData> buildings = _isEditing ? Layout.GetBuildingDataList() : BuildingSys.GetInstance().GetCityBuildingInfoList();
        BaseIdList.AddRange(buildings
            .Where(building => building.aInfo != null && tables.CheckCanGarrison(building.aInfo) && !_owned.BaseIds.Contains(building.IndexId))
            .Select(static building => building.IndexId).OrderDescending().Take(_flags.GetTabCount()));
        _flags.SetTabActive(BaseIdList.Count);
        _flags.ItemSelectEvent += OnFlagSelected;
        for (var i = 0; i < BaseIdList.Count; i++)
        {
            var from = i;
            var drag = _flags.GetTabObj(i)!.GetComponent<GarrisonDragCtrl>()!;
            drag.Above = SkinObject.Transform;
            drag.Dropped += place => Move(from, place);
        }
        _HeroListView.ShowHeroList();
        Show();
    }

    /// <summary>Chooses a building.</summary>
    public void BindHero(int building)
    {
        Init(0);
        _flags.SetSelectedTab(BaseIdList.IndexOf(building));
    }

    private int GuardOf(int building) => _isEditing ? Layout.GetBindHero(building) : Heroes.GetHeroDataByBaseId(building)?.HeroId ?? 0;

    private int BaseOf(int hero) => _isEditing ? Layout.GetBindBuildingId(hero) : Heroes.GetHeroDataByHeroId(hero)?.BaseId ?? 0;

    private static string NameOf(int hero) => Text(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero)!.NameId);

    private void OnFlagSelected(SceneObject flag, bool selected, int index)
    {
        if (!selected)
        {
            return;
        }
        _BaseId = BaseIdList[index];
        if (_isEditing)
        {
            Layout.LookAtBuilding(_BaseId, _besideBuilding);
        }
        else
        {
            SelfSceneController.GetInstance().LookAtBuilding(_BaseId, _besideBuilding, false, false);
        }
        Show();
    }

    private void Show()
    {
        for (var i = 0; i < BaseIdList.Count; i++)
        {
            _flags.GetTabObj(i)!.GetComponent<GarrisonDragCtrl>()!.ShowHero(GuardOf(BaseIdList[i]));
        }
        Controls.Get("Btn_Synergy_Race").GetOrAddComponent<HeroRaceRelationCtrl>().Show(Team);
        var guard = _BaseId > 0 ? GuardOf(_BaseId) : 0;
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(guard);
        Controls.Get<Label>("Text_HeroName").Text = info == null ? Text(601003) : Text(info.NameId);
        Controls.Get("Btn_Info").SetActive(info != null);
        _HeroListView.Refresh();
        _HeroListView.Choose(guard);
    }

    private void ShowGuard()
    {
        if (Heroes.GetHeroDataByHeroId(GuardOf(_BaseId)) is { } guard)
        {
            UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(guard);
        }
    }

    private void OnHeroPressed(int hero)
    {
        const int alreadyOnGuard = 20813;
        const int hasLeft = 20814;
        const int takesOver = 20815;
        var building = BaseOf(hero);
        if (building > 0)
        {
            if (building != _BaseId)
            {
                Toast(Text(hasLeft, NameOf(hero))); // of a camp that the player wasn't looking at
            }
            _flags.SetSelectedTab(BaseIdList.IndexOf(building));
            Send(SysMessageTypes.SMT_Hero_UnBind2, hero, building, Heroes.UnBindHero);
        }
        else if (SchemeMgr.singleton.GetHeroInfoMgr().GetSameHero(hero) is > 0 and var other && BaseOf(other) > 0)
        {
            Toast(alreadyOnGuard);
        }
        else if (_BaseId > 0)
        {
            if (GuardOf(_BaseId) is > 0 and var guard)
            {
                Toast(Text(takesOver, NameOf(hero), NameOf(guard)));
            }
            Send(SysMessageTypes.SMT_Hero_Bind2, hero, _BaseId, Heroes.BindHero);
        }
    }

    /// <summary>A guard has been dropped on another camp. Whoever stands there takes over his old one.</summary>
    private void Move(int from, Vector2 place)
    {
        var to = Enumerable.Range(0, BaseIdList.Count).Select(_flags.GetTabObj).ToList()
            .FindIndex(flag => flag!.Transform is RectTransform area && area.Rect.Contains(area.FromScreen(place)));
        var hero = GuardOf(BaseIdList[from]);
        if (to < 0 || to == from || hero == 0) // he may have left while he was dragged
        {
            return;
        }
        var left = BaseIdList[from];
        var taken = BaseIdList[to];
        var other = GuardOf(taken);
        if (_isEditing) // there a hero stays in his old camp until he is taken out of it
        {
            Send(SysMessageTypes.SMT_Hero_UnBind2, hero, left, Heroes.UnBindHero);
            if (other > 0)
            {
                Send(SysMessageTypes.SMT_Hero_UnBind2, other, taken, Heroes.UnBindHero);
            }
        }
        Send(SysMessageTypes.SMT_Hero_Bind2, hero, taken, Heroes.BindHero);
        if (other > 0)
        {
            Send(SysMessageTypes.SMT_Hero_Bind2, other, left, Heroes.BindHero);
        }
        _flags.SetSelectedTab(to);
    }

    private void Send(SysMessageTypes toEditor, int hero, int building, Action<int, int> toServer)
    {
        if (!_isEditing)
        {
            toServer(hero, building);
            return;
        }
        SysMessageMgr.GetInstance().SendMessage(toEditor, hero, building);
        Show();
    }

    private void OnBound(int result, object? hero)
    {
        if (result != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(result, $"绑定失败:{result}");
        }
        Show();
    }
}
