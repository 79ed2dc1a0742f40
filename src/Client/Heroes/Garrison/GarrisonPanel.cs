using Vantor.Controller.Scene;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>
/// Which hero guards which camp, in a drawer at the lower edge: a touch on a hero sends him to the chosen camp, or takes him out of
/// his own. For a saved layout (edit mode) the layout editor is told instead of the server.
/// </summary>
public sealed class GarrisonPanel : UIBase_Panel
{
    private const int _editMode = 1;

    private static readonly Vector2 _besideBuilding = new(2, 2);

    /// <summary>The buildings with room for a hero, the newest first.</summary>
    private readonly List<int> BaseIdList = [];

    private IReadOnlyCollection<int> _FilterIds = [];
    private TabCtrl _flags = null!;
    private InfiniteScrollView2 _heroes = null!;
    private SceneObject _card = null!;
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
        _card = ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.GarrisonHero_prefab.LoadTemplate();
        _heroes = Controls.Get<InfiniteScrollView2>("Content");
        _heroes._OnItemShow += OnHeroShow;
        _flags = Controls.Get("Image_ListBase").AddComponent<TabCtrl>();
        foreach (var change in (SysMessageTypes[])[SysMessageTypes.SMT_Hero_Bind, SysMessageTypes.SMT_Hero_UnBind, SysMessageTypes.SMT_Hero_Refresh])
        {
            this.Hear(change, (result, _) => OnChanged(change, result));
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

    /// <summary>Buildings to leave out; to be called before <see cref="Init"/>.</summary>
    public void SetFilter(IReadOnlyCollection<int> buildings) => _FilterIds = buildings;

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
        _flags.InitTab("BtnFlag_");
        var tables = SchemeMgr.singleton.GetBuildingInfoMgr();
        List<BuildingData> buildings = _isEditing ? Layout.GetBuildingDataList() : BuildingSys.GetInstance().GetCityBuildingInfoList();
        BaseIdList.AddRange(buildings
            .Where(building => building.aInfo != null && tables.CheckCanGarrison(building.aInfo) && !_FilterIds.Contains(building.IndexId))
            .Select(static building => building.IndexId).OrderDescending().Take(_flags.GetTabCount()));
        _flags.SetTabActive(BaseIdList.Count);
        _flags.ItemSelectEvent += OnFlagSelected;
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
            var hero = GuardOf(BaseIdList[i]);
            var flag = _flags.GetTabObj(i)!.Transform;
            var head = flag.Find("Image_Head")!.Owner;
            head.SetActive(hero > 0);
            flag.Find("Image_Empty")!.Owner.SetActive(hero <= 0);
            head.GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Small(hero);
        }
        Controls.Get("Btn_Synergy_Race").GetOrAddComponent<HeroRaceRelationCtrl>().Show(Team);
        _heroes.Init(Heroes.GetHeroList().Count, _card);
    }

    private void OnHeroShow(SceneObject cell, int index)
    {
        if (!cell.TryGetComponent<GarrisonHero>(out var card))
        {
            card = cell.AddComponent<GarrisonHero>();
            card.Pressed += OnHeroPressed;
        }
        var hero = Heroes.GetHeroList()[index];
        var building = BaseOf(hero.HeroId);
        card.Show(hero, isOnGuard: building > 0, isHere: building > 0 && building == _BaseId);
    }

    private void OnHeroPressed(int hero)
    {
        var building = BaseOf(hero);
        if (building > 0)
        {
            Send(SysMessageTypes.SMT_Hero_UnBind2, hero, building, Heroes.UnBindHero);
        }
        else if (_BaseId > 0)
        {
            Send(SysMessageTypes.SMT_Hero_Bind2, hero, _BaseId, Heroes.BindHero);
        }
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

    private void OnChanged(SysMessageTypes kind, int Result)
    {
        if (kind == SysMessageTypes.SMT_Hero_Bind && Result != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(Result, $"绑定失败:{Result}");
        }
        Show();
    }
}
