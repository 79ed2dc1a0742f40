using GameUtils;
using Vantor.ABManager;
using Vantor.Battle.Components;
using Vantor.Battle.Define;

namespace Vantor.Battle.Pools;

/// <summary>Lends the battle its models: heroes, buildings, effects, bars and numbers. Between battles it has none.</summary>
public sealed class Sys_ActorPoolMgr : EcsSysSingleton<Sys_ActorPoolMgr>
{
    /// <summary>Table ids that were preloaded for this battle.</summary>
    private readonly HashSet<int> PreLoadList = [];
    private readonly EntityFilter<Comp_ActorPoolMgr>? actorPoolFilter = null;
    private Comp_ActorPoolMgr? _comp_ActorPool;

    private Sys_ActorPoolMgr()
    {
    }

    private Comp_ActorPoolMgr? Pools => _comp_ActorPool is { } pools && pools.poolTransform != null ? pools : null;

    public override void Init()
    {
        PreLoadList.Clear();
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
        GetPoolAsynchronous(tblId, eEntity, out var pool, skinId, level, preloadCnt, isAsync: false).Forget();
        return pool;
    }

    /// <summary>The same; the task ends when the models of a new pool are there.</summary>
    /// <param name="isAsync">Reads the model without holding up the game.</param>
    public static Task GetPoolAsynchronous(int tblId, E_Entity eEntity, out ActorPool? pool, int skinId, int level, int preloadCnt, bool isAsync)
    {
        pool = null;
        if (singleton.Pools is not { } pools)
        {
            return Task.CompletedTask;
        }
        eEntity = eEntity == E_Entity.eNull ? E_Entity.Actor : eEntity;
        var key = GetPoolKey(eEntity, tblId, level, skinId);
        if (pools.PoolDic.TryGetValue(key, out pool))
        {
            return Task.CompletedTask;
        }
        pool = eEntity switch
        {
            E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon => new HeroPool(tblId, skinId, pools.poolTransform),
            E_Entity.Build => new BuildingPool(tblId, skinId, level, pools.poolTransform),
            _ => new ActorPool(tblId, level, skinId, eEntity, pools.poolTransform),
        };
        pools.PoolDic.Add(key, pool);
        return Internal_PreLoad(pool, preloadCnt, isAsync);
    }

    /// <summary>Heroes, soldiers and summoned ones of one kind and look share a pool.</summary>
    public static string GetPoolKey(E_Entity eEntity, int tblId, int level, int skinId) => eEntity switch
    {
        E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon => $"{tblId}|{skinId}",
        E_Entity.Build => $"{tblId}|{skinId}_{level}",
        E_Entity.Actor => $"{tblId}",
        _ => "",
    };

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

    /// <summary>Makes what a battle will need, each table id once.</summary>
    /// <param name="preLoads">By table id; it keeps only what wasn't there yet.</param>
    public static List<Task> PreLoad(Dictionary<int, PreloadItem> preLoads, bool isAsync)
    {
        foreach (var id in preLoads.Keys)
        {
            if (!singleton.PreLoadList.Add(id))
            {
                preLoads.Remove(id);
            }
        }
        return [.. preLoads.Select(load =>
            GetPoolAsynchronous(load.Key, load.Value.eEntity, out _, load.Value.skinID, load.Value.level, load.Value.preloadCnt, isAsync))];
    }

    private static async Task Internal_PreLoad(ActorPool pool, int count, bool isAsync)
    {
        if (count <= 0)
        {
            return;
        }
        if (isAsync)
        {
            await pool.LoadAsync();
        }
        await pool.PreloadAsync(count, count / 2);
    }
}
