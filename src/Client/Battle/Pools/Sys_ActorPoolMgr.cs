using GameUtils;
using Vantor.Battle.Components;

namespace Vantor.Battle.Pools;

/// <summary>Provides the pooled models of the battle: heroes, buildings, effects, bars and numbers. Outside of battles there are no pools.</summary>
public sealed class Sys_ActorPoolMgr : EcsSysSingleton<Sys_ActorPoolMgr>
{
    [Injected] private readonly EntityFilter<Comp_ActorPoolMgr>? actorPoolFilter = null;
    private Comp_ActorPoolMgr? _comp_ActorPool;
    private EobjPool? m_EobjPool;

    /// <summary>
    /// The models that <see cref="PreLoad"/> has created or is creating, by table id. Never cleared, because each battle has its own instance of this
    /// class.
    /// </summary>
    private readonly Dictionary<int, PreloadItem> PreLoadList = [];

    private Sys_ActorPoolMgr()
    {
    }

    public override void Init()
    {
        m_EobjPool = null;
        foreach (var (_, pools) in actorPoolFilter!)
        {
            _comp_ActorPool = pools;
        }
    }

    /// <summary>Returns the pool of a model, and creates the pool on the first call; null outside of battles.</summary>
    /// <param name="level">The level of a building. Other models have one pool for all levels.</param>
    /// <param name="preloadCnt">How many models to create in the next frames if the pool is new.</param>
    public static ActorPool? GetPool(int tblId, E_Entity eEntity = E_Entity.Actor, int skinId = 0, int level = 0, int preloadCnt = 0)
    {
        GetPoolAsynchronous(tblId, eEntity, out var pool, skinId, level, preloadCnt)?.Forget();
        return pool;
    }

    /// <summary>Finds or creates a pool. Returns a task that ends when a new pool has created its models; null if there are none to create.</summary>
    /// <param name="turn">Frames to wait after the first half of the models, so that not all pools create their second half in the same frame.</param>
    /// <param name="isAsync">Whether to create only one model per frame.</param>
    private static Task? GetPoolAsynchronous(int tblId, E_Entity eEntity, out ActorPool? pool, int skinId, int level, int preloadCnt, int turn = 0, bool isAsync = false)
    {
        pool = null;
        if (singleton._comp_ActorPool is not { } pools || pools.poolTransform == null)
        {
            return null;
        }
        eEntity = eEntity == E_Entity.eNull ? E_Entity.Actor : eEntity;
        var key = GetPoolKey(eEntity, tblId, level, skinId);
        if (pools.PoolDic.TryGetValue(key, out pool))
        {
            return null;
        }
        pool = NewActorPool(tblId, eEntity, level, skinId, pools.poolTransform);
        pools.PoolDic.Add(key, pool);
        return preloadCnt > 0 ? Internal_PreLoad(pool, preloadCnt, turn, isAsync) : null;
    }

    private static ActorPool NewActorPool(int tblId, E_Entity eEntity, int level, int skinId, Transform poolParent) => eEntity switch
    {
        E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon => new HeroPool(tblId, skinId, poolParent),
        E_Entity.Build => new BuildingPool(tblId, skinId, level, poolParent),
        _ => new ActorPool(tblId, level, skinId, eEntity, poolParent),
    };

    /// <summary>Returns the pool of empty objects for effects; null outside of battles.</summary>
    public static EobjPool? GetEObjPool()
    {
        var root = singleton._comp_ActorPool?.poolTransform;
        return root == null ? null : singleton.m_EobjPool ??= new EobjPool(root);
    }

    /// <summary>
    /// Creates models before they are needed, and returns a task for each kind. Skips kinds that were requested before in this battle, and removes
    /// them from <paramref name="preLoads"/>.
    /// </summary>
    /// <param name="preLoads">The models to create, by table id.</param>
    /// <param name="isAsync">Whether to create only one model of each kind per frame.</param>
    public static List<Task> PreLoad(Dictionary<int, PreloadItem> preLoads, bool isAsync = false)
    {
        foreach (var (id, wanted) in preLoads)
        {
            if (!singleton.PreLoadList.TryAdd(id, wanted))
            {
                preLoads.Remove(id);
            }
        }
        return [.. preLoads.Select(async (entry, turn) =>
        {
            var (id, item) = entry;
            await (GetPoolAsynchronous(id, item.eEntity, out _, item.skinID, item.level, item.preloadCnt, turn, isAsync) ?? Task.CompletedTask);
        })];
    }

    /// <summary>Creates half of the models first, and the rest when it is the pool's turn. This spreads the work over several frames.</summary>
    /// <param name="turn">Frames to wait before the rest: one for each pool that has its turn earlier.</param>
    private static async Task Internal_PreLoad(ActorPool pool, int cnt, int turn, bool isAsync)
    {
        var half = Math.Max(cnt / 2, 1);
        var batch = isAsync ? 1 : half; // models per frame
        await Tasks.NextFrame();
        await pool.PreloadAsync(half, batch);
        var due = Time.FrameCount + turn;
        await Tasks.Until(() => Time.FrameCount >= due);
        await pool.PreloadAsync(cnt, batch); // until there are this many, including the first half
    }

    /// <summary>Returns a model to its pool. A model without a pool is destroyed.</summary>
    public static void ReturnActor(Actor? actor)
    {
        if (actor == null)
        {
            return;
        }
        if (actor.tableID < 0 || GetPool(actor.tableID, actor.eEntity, actor.skin, actor.level) is not { } pool)
        {
            ResourcesManager.Instance.Destroy(actor.Owner);
            return;
        }
        pool.Return(actor);
    }

    private static string GetPoolKey(E_Entity eEntity, int tblId, int level, int skinId) => eEntity switch
    {
        E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon => $"{tblId}|{skinId}",
        E_Entity.Build => $"{tblId}|{skinId}_{level}",
        _ => $"{tblId}",
    };
}
