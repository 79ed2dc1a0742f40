using Vantor.Game.GameResources;

namespace Vantor.Controller.Loading;

/// <summary>Creates the objects in the table FirstBattlePreload once, hidden, so that the first battle starts sooner.</summary>
public sealed partial class Loading_PreResource_FirstBattle : Component
{
    private readonly List<AssetInfo> AssetInfoList = [];

    /// <summary>The created objects, all hidden.</summary>
    private readonly List<SceneObject> caches = [];

    /// <summary>Number of assets that have been processed, even if they could not be loaded.</summary>
    private int LoadedCount;

    /// <summary>Raised when all assets have been processed, even if some of them could not be loaded.</summary>
    public event Action? LoadOverEvent;

    /// <summary>Adds an effect or another object from the table <see cref="ResourcesMgr.NodeRes"/>.</summary>
    public void AddNodeInfo(int NodeId) => Add(ResourcesMgr.GetInstance().NodeRes.NodeAssetList.GetValueOrDefault(NodeId), "node", NodeId);

    protected override void Created()
    {
        var needed = SchemeTable.Read<FirstBattlePreloadInfo>();
        needed.NodeIdList.ForEach(AddNodeInfo);
        needed.HeroIdList.ForEach(id => Add(ResourcesMgr.GetInstance().GetHeroAssetInfo(id), "hero", id));
        needed.BuildingList.ForEach(building =>
            Add(ResourcesMgr.GetInstance().GetBuildingAssetInfo(building.BuildingId, building.Level, building.buildingType), "building", building.BuildingId));
    }

    protected override void Started()
    {
        foreach (var asset in AssetInfoList)
        {
            ResourcesManager.Instance.InstantiateAsyncSlowly(asset, OnInstantiateCallback, call_back_param: null);
        }
    }

    protected override void Frame()
    {
        if (LoadedCount == AssetInfoList.Count)
        {
            Destroy(this);
            LoadOverEvent?.Invoke();
        }
    }

    /// <summary>Returns the objects to their pools or destroys them. The assets stay loaded for the battle.</summary>
    protected override void Destroyed()
    {
        foreach (var cachedObject in caches)
        {
            ResourcesManager.Instance.Destroy(cachedObject);
        }
    }

    private void Add(AssetInfo? asset, string kind, int id)
    {
        if (asset == null)
        {
            Log.Warning($"The first battle needs {kind} {id}, which has no asset.");
            return;
        }
        AssetInfoList.Add(asset);
    }

    private void OnInstantiateCallback(SceneObject? obj, object? param)
    {
        LoadedCount++;
        if (obj == null)
        {
            Log.Error("实例化失败"); // "Creating the object failed"
            return;
        }
        obj.SetActive(false);
        if (this == null) // this component has been destroyed meanwhile
        {
            ResourcesManager.Instance.Destroy(obj);
            return;
        }
        caches.Add(obj);
    }
}
