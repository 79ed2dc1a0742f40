using Vantor.Game.GameResources;

namespace Vantor.Game.WorldMap;

/// <summary>The base class of all maps except the main one. Each has a background model.</summary>
public abstract class InstanceMap : MapBase
{
    /// <summary>Scale of all models on maps.</summary>
    private const float _artScale = 33.33f;

    /// <summary>The background model; null until it is loaded.</summary>
    private SceneObject? m_artBg;

    /// <summary>Id of the background model in WorldMapRes.json.</summary>
    protected abstract int BackgroundId { get; }

    public override void Enter()
    {
        base.Enter();
        CreateBG();
        Post(SysMessageTypes.SMT_UI_ShowMainUI);
    }

    public override void Exit(E_ViewStatus next)
    {
        FreeBG();
        base.Exit(next);
        Post(SysMessageTypes.SMT_UI_HideMainUI);
    }

    /// <summary>Loads the files with which paths are found: the blocked cells, and the distances computed from them.</summary>
    protected void LoadPathData(AssetInfo obstacles, AssetInfo precomputed)
    {
        pathFinderMgr = new PathFinderMgr();
        pathFinderMgr.Init(obstacles, precomputed);
    }

    private void CreateBG()
    {
        if (ResourcesMgr.GetInstance().GetWorldMapAssetInfo(BackgroundId) is { } background)
        {
            ResourcesManager.Instance.InstantiateAsyncSlowly(background, (model, _) => OnCreateBGFinished(model), null);
        }
    }

    /// <summary>Adds the loaded background to the map. Destroys it if the player has left, or if a new visit has already loaded one.</summary>
    private void OnCreateBGFinished(SceneObject? model)
    {
        if (model == null || this == null || !isEnter || m_artBg != null)
        {
            ResourcesManager.Instance.Destroy(model);
            return;
        }
        m_artBg = model;
        model.Transform.SetParent(Transform, keepWorld: false);
        model.Transform.LocalPosition = default;
        model.Transform.LocalScale = new Vector3(_artScale);
        model.Transform.LocalEulerAngles = new Vector3(0, 135, 0); // makes the model face the camera
        if (model.TryGetComponent<MultyiPlayerDynamicEnv>(out var environment) && logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) is { } home)
        {
            if (home.view == null) // normally, a new island gets its view only in a later frame
            {
                home.SetupView(logic.homeLayerLogic.view.CreateUnitView(home.data));
            }
            environment.Player = home.view!.Transform; // fog and river change with the position of the player's island
        }
    }

    private void FreeBG()
    {
        ResourcesManager.Instance.Destroy(m_artBg);
        m_artBg = null;
    }
}
