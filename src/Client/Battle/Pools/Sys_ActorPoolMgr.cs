using GameUtils;
using Vantor.Battle.Components;

namespace Vantor.Battle.Pools;

/// <summary>Lends the battle its models: heroes, buildings, effects, bars and numbers. Between battles it has none.</summary>
public sealed class Sys_ActorPoolMgr : EcsSysSingleton<Sys_ActorPoolMgr>
{
    private readonly EntityFilter<Comp_ActorPoolMgr>? actorPoolFilter = null;
    private Comp_ActorPoolMgr? _comp_ActorPool;
    private EobjPool? m_EobjPool;

    /// <summary>What this battle has asked for ahead, by table id.</summary>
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

    /// <summary>The pool of a model, made when it is first asked for; null outside of battles.</summary>
    /// <param name="level">Of a building.</param>
    /// <param name="preloadCnt">So many models are made for a new pool in the next frames.</param>
    public static ActorPool? GetPool(int tblId, E_Entity eEntity = E_Entity.Actor, int skinId = 0, int level = 0, int preloadCnt = 0)
    {
        GetPoolAsynchronous(tblId, eEntity, out var pool, skinId, level, preloadCnt)?.Forget();
        return pool;
    }

    /// <returns>Ends when a new pool has its models; null for one that was there.</returns>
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

    /// <summary>Null outside of battles.</summary>
    public static EobjPool? GetEObjPool()
    {
        var root = singleton._comp_ActorPool?.poolTransform;
        return root == null ? null : singleton.m_EobjPool ??= new EobjPool(root);
    }

    /// <summary>Makes models before they are needed. What this battle has asked for before isn't made again, and goes out of the list.</summary>
    /// <param name="preLoads">By table id.</param>
    /// <param name="isAsync">Each model has a frame of its own.</param>
    /// <returns>A task for each kind that is made.</returns>
    public static List<Task> PreLoad(Dictionary<int, PreloadItem> preLoads, bool isAsync = false)
    {
        foreach (var (id, wanted) in preLoads)
        {
            if (!singleton.PreLoadList.TryAdd(id, wanted))
            {
                preLoads.Remove(id);
            }
        }
        return [.. preLoads.Select(async (wanted, turn) =>
        {
            var (id, item) = wanted;
            await (GetPoolAsynchronous(id, item.eEntity, out _, item.skinID, item.level, item.preloadCnt, turn, isAsync) ?? Task.CompletedTask);
        })];
    }

    /// <summary>The first half comes in the next frame, while the field is still hidden; all others when the pool's turn has come, so that no frame has much to do.</summary>
    /// <param name="turn">How many others go first.</param>
    private static async Task Internal_PreLoad(ActorPool pool, int cnt, int turn, bool isAsync)
    {
        var half = Math.Max(cnt / 2, 1);
        var batch = isAsync ? 1 : half;
        await Tasks.NextFrame();
        await pool.PreloadAsync(half, batch);
        var due = Time.FrameCount + turn;
        await Tasks.Until(() => Time.FrameCount >= due);
        await pool.PreloadAsync(cnt, batch);
    }

    /// <summary>One that no pool has made is destroyed, like all that come back after the battle.</summary>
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

    /// <summary>Heroes, soldiers and summoned ones of one kind and look share a pool.</summary>
    private static string GetPoolKey(E_Entity eEntity, int tblId, int level, int skinId) => eEntity switch
    {
        E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon => $"{tblId}|{skinId}",
        E_Entity.Build => $"{tblId}|{skinId}_{level}",
        _ => $"{tblId}",
    };
}
