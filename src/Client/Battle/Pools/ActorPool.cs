using Vantor.Game.GameResources;

namespace Vantor.Battle.Pools;

/// <summary>A pool of models of one kind. Unused models are children of the pool's own object.</summary>
public class ActorPool : ObjectPool<Actor>
{
    private readonly AssetInfo? assetInfo;
    private readonly string name;

    /// <summary>The object in the scene below which the unused models are. Destroyed when the battle ends.</summary>
    private readonly Transform pool;

    public ActorPool(int tblID, int level, int skinID, E_Entity eEntity, Transform? hierarchyParent)
        : this($"Pool:{tblID}", tblID, level, skinID, eEntity, hierarchyParent, ResourcesMgr.GetInstance().GetNodeInfo(tblID))
    {
    }

    private protected ActorPool(string name, int tblID, int level, int skinID, E_Entity eEntity, Transform? hierarchyParent, AssetInfo? assetInfo)
    {
        this.name = name;
        this.tblID = tblID;
        this.level = level;
        this.skinID = skinID;
        this.eEntity = eEntity;
        this.assetInfo = assetInfo;
        pool = new SceneObject($"{name} (0)", new Transform(), hierarchyParent).Transform;
    }

    /// <summary>Table id of the hero, building or effect that the models show.</summary>
    public int tblID { get; }

    /// <summary>Number of the look; 0 for the usual one. So far, all looks have the same model.</summary>
    public int skinID { get; }

    public int level { get; }

    public E_Entity eEntity { get; }

    /// <summary>
    /// Returns an unused model, or loads a new one. Cancelled if loading fails or the battle ends first. Throws an exception if the table has no asset for
    /// the id.
    /// </summary>
    public async ValueTask<Actor> RentAsync()
    {
        Check(); // throws if the pool was disposed
        if (Count == 0)
        {
            var actor = await CreateInstanceAsync_InTask();
            if (actor == null || IsDisposed) // the battle has ended meanwhile
            {
                ResourcesManager.Instance.Destroy(actor == null ? null : actor.Owner);
                throw new OperationCanceledException();
            }
            Return(actor);
        }
        return Rent();
    }

    protected override Actor CreateInstance()
    {
        var model = ResourcesManager.Instance.Instantiate(Asset);
        return AddActor(model == null ? new SceneObject(name) : model);
    }

    /// <summary>Loads a new model for <see cref="RentAsync"/>.</summary>
    private Task<Actor> CreateInstanceAsync_InTask()
    {
        var completion = new TaskCompletionSource<Actor>();
        ResourcesManager.Instance.InstantiateAsync(Asset, (model, _) =>
        {
            if (model == null || pool == null)
            {
                ResourcesManager.Instance.Destroy(model);
                completion.SetCanceled();
                return;
            }
            completion.SetResult(AddActor(model));
        }, null);
        return completion.Task;
    }

    private Actor AddActor(SceneObject model)
    {
        var actor = model.GetOrAddComponent<Actor>();
        actor.eEntity = eEntity;
        actor.tableID = tblID;
        actor.level = level;
        actor.skin = skinID;
        MoveToPool(actor);
        PrepareModel(model);
        return actor;
    }

    /// <summary>Called once for each new model.</summary>
    protected virtual void PrepareModel(SceneObject model)
    {
    }

    protected override void OnBeforeRent(Actor instance)
    {
        base.OnBeforeRent(instance);
        SetPoolName();
    }

    protected override void OnBeforeReturn(Actor instance)
    {
        if (pool != null)
        {
            MoveToPool(instance);
            SetPoolName();
        }
    }

    protected override void OnClear(Actor instance)
    {
        if (instance != null)
        {
            ResourcesManager.Instance.Destroy(instance.Owner);
        }
    }

    private AssetInfo Asset => assetInfo ?? throw new InvalidOperationException($"找不到预制体的资源信息：({name} assetInfo is null!)"); // "The prefab's asset can't be found."

    private void MoveToPool(Actor actor)
    {
        actor.Owner.SetActive(false);
        actor.Transform.SetParent(pool);
        actor.Transform.Reset();
    }

    /// <summary>Updates the number of models in the name of the pool's object, for developers.</summary>
    private void SetPoolName()
    {
        if (pool != null)
        {
            pool.Owner.Name = $"{name} ({pool.ChildCount})";
        }
    }
}
