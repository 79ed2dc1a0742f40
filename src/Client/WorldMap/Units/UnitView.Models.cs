using Vantor.Game.GameResources;
using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <content>The part for models, which are loaded in the background.</content>
public abstract partial class UnitView
{
    /// <summary>Usual scale of models on the map, such as islands.</summary>
    protected const float ModelScale = 33.33f;

    /// <summary>Rotation in degrees that makes islands face the camera.</summary>
    protected const float IslandTurn = 135;

    private const float _shadowHeight = 0.5f;

    private static readonly PropertyId _roofColor = "_TeamColor";
    private static readonly Color _strangerColor = Color.Parse("#6C4FB3");

    /// <summary>The parts of the unit that are loaded, such as its island and the figure on it.</summary>
    private readonly Dictionary<EViewGo, SceneObject> mViewGoDict = [];

    /// <summary>Changes when the models are removed, so that models that are still being loaded can be discarded.</summary>
    private int _modelVersion;

    /// <summary>Layer of all objects while the unit isn't highlighted.</summary>
    private int _layerCache;

    /// <summary>Returns a part of the unit, such as its island; null if it isn't loaded.</summary>
    public SceneObject? GetViewGo(EViewGo kind) => mViewGoDict.GetValueOrDefault(kind);

    /// <summary>Sets a part of the unit. Destroys the previous object.</summary>
    public void SetViewGo(EViewGo kind, SceneObject sceneObject)
    {
        if (mViewGoDict.TryGetValue(kind, out var previous) && previous != sceneObject)
        {
            ResourcesManager.Instance.Destroy(previous);
        }
        mViewGoDict[kind] = sceneObject;
    }

    /// <summary>Forgets a part of the unit without destroying its object.</summary>
    public void RemoveViewGoConnection(EViewGo kind) => mViewGoDict.Remove(kind);

    /// <summary>Removes the models and labels.</summary>
    public virtual void CleanRenderObj()
    {
        DestroyAllHUD();
        _modelVersion++;
        foreach (var (kind, sceneObject) in mViewGoDict)
        {
            if (GetAnimator(kind) is var animator && animator != null)
            {
                animator.ResetParameters();
            }
            if (kind is EViewGo.Hero or EViewGo.Island or EViewGo.Building) // the other objects are children of these, and are destroyed with them
            {
                ResourcesManager.Instance.Destroy(sceneObject);
            }
        }
        mViewGoDict.Clear();
    }

    /// <summary>Returns the animator of a part of the unit, or of one of its direct children; null if there is none.</summary>
    public Animator? GetAnimator(EViewGo kind)
    {
        var model = GetViewGo(kind);
        if (model == null)
        {
            return null;
        }
        if (model.TryGetComponent<Animator>(out var animator))
        {
            return animator;
        }
        for (var i = 0; i < model.Transform.ChildCount; i++)
        {
            if (model.Transform.Child(i).Owner.TryGetComponent(out animator))
            {
                return animator;
            }
        }
        return null;
    }

    /// <summary>Sets the layer of this object and of all objects below it.</summary>
    public void SetGoLayer(int layer)
    {
        _layerCache = layer;
        Owner.SetLayerRecursively(layer);
    }

    /// <summary>Returns the middle of the unit's island.</summary>
    public Vector3 GetCenterPoint() => GetViewGo(EViewGo.Island) is var island && island != null ? island.Transform.Position : Transform.Position;

    /// <summary>Returns a point above the unit's island.</summary>
    public Vector3 GetTopPoint() => FindOnIsland("top") is var top && top != null ? top.Position : Transform.Position + new Vector3(0, ModelScale, 0);

    /// <summary>Returns a part of the island by its name or path; null if there is none.</summary>
    protected Transform? FindOnIsland(string path) => GetViewGo(EViewGo.Island) is var island && island != null ? island.Transform.Find(path) : null;

    /// <summary>Loads the unit's island.</summary>
    /// <param name="asset">Id of the model in WorldMapRes.json.</param>
    protected void CreateIslandGo(int asset) => LoadModel(asset, OnIslandGoCreated);

    protected virtual void OnIslandGoCreated(SceneObject model) => AttachIsland(model, ModelScale);

    /// <summary>Loads the island of a monster or NPC, and then the figure on it.</summary>
    protected void CreateNPCGo(NPCInfo npc) => LoadModel(npc.IslandAvatar, model =>
    {
        OnNpcIslandGoCreated(model, npc);
        ShowLabels();
    });

    /// <summary>Shows the labels. Called when the island is in its place.</summary>
    protected virtual void ShowLabels()
    {
    }

    /// <summary>Adds the loaded island of a monster or NPC, and loads the figure on it.</summary>
    protected virtual void OnNpcIslandGoCreated(SceneObject model, NPCInfo npc)
    {
        AttachIsland(model, ModelScale);
        Load(FindFigure(npc.RoleAvatar), figure => OnNpcHeroGoCreated(figure, npc));
    }

    /// <summary>Puts the loaded figure on the island of a monster or NPC.</summary>
    protected virtual void OnNpcHeroGoCreated(SceneObject model, NPCInfo npc)
    {
        var island = GetViewGo(EViewGo.Island);
        if (island == null)
        {
            ResourcesManager.Instance.Destroy(model);
            return;
        }
        AttachModel(EViewGo.Hero, model, island.Transform);
        model.Transform.LocalPosition = new Vector3(npc.RoleOffsetX, npc.RoleOffsetY, npc.RoleOffsetZ);
        model.Transform.LocalScale = new Vector3(npc.RoleSize);
        model.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
        model.SetActive(false); // activated again below, because the shadow only reads worldH when it is activated
        model.GetOrAddComponent<Player_PlanarShadow>().worldH = model.Transform.Position.Y + _shadowHeight;
        model.SetActive(true);
    }

    protected void AttachIsland(SceneObject model, float scale)
    {
        AttachModel(EViewGo.Island, model, Transform);
        model.Transform.LocalPosition = default;
        model.Transform.LocalScale = new Vector3(scale);
        model.Transform.LocalEulerAngles = new Vector3(0, IslandTurn, 0);
    }

    /// <summary>Attaches a loaded model to its parent, and makes it a part of the unit.</summary>
    protected void AttachModel(EViewGo kind, SceneObject model, Transform parent)
    {
        model.Transform.SetParent(parent, keepWorld: false);
        SetViewGo(kind, model);
        model.SetLayerRecursively(Owner.Layer);
    }

    /// <summary>Gives buildings the roof colour of strangers: players outside the player's team and guild.</summary>
    protected static void PaintAsStranger(SceneObject buildings)
    {
        var properties = new PropertyBlock();
        foreach (var renderer in buildings.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            renderer.GetPropertyBlock(properties);
            properties.SetColor(_roofColor, _strangerColor);
            renderer.SetPropertyBlock(properties);
        }
    }

    /// <param name="asset">Id of the model in WorldMapRes.json.</param>
    protected void LoadModel(int asset, Action<SceneObject> onLoaded) => Load(ResourcesMgr.GetInstance().GetWorldMapAssetInfo(asset), onLoaded);

    /// <summary>Loads an object and passes it to the callback, unless the models have been removed by then. Does nothing without an asset.</summary>
    private void Load(AssetInfo? asset, Action<SceneObject> onLoaded)
    {
        if (asset == null)
        {
            return;
        }
        var version = _modelVersion;
        ResourcesManager.Instance.InstantiateAsync(asset, (model, _) =>
        {
            if (model != null && this != null && version == _modelVersion)
            {
                onLoaded(model);
                return;
            }
            ResourcesManager.Instance.Destroy(model);
        }, null);
    }

    /// <summary>Returns the asset of the hero or building that stands on a unit's island; null if there is none.</summary>
    /// <param name="avatar">For a hero, the hero's id. For a building, its id times a million, plus its level. 0 for none.</param>
    private static AssetInfo? FindFigure(int avatar)
    {
        const int idFactor = 1_000_000;
        return avatar == 0 ? null : ResourcesMgr.GetInstance().GetHeroAssetInfo(avatar) ?? ResourcesMgr.GetInstance().GetBuildingAssetInfo(avatar / idFactor, avatar % idFactor, buildingType: 0);
    }
}
