using GameUtils;
using Vantor.Battle.Components;

namespace Vantor.Battle.Pools;

/// <summary>Lends the battle its models: heroes, buildings, effects, bars and numbers. Between battles it has none.</summary>
public sealed class Sys_ActorPoolMgr : EcsSysSingleton<Sys_ActorPoolMgr>
{
    private readonly EntityFilter<Comp_ActorPoolMgr>? actorPoolFilter = null;
    private Comp_ActorPoolMgr? _comp_ActorPool;
    private EobjPool? m_EobjPool;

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
        if (singleton._comp_ActorPool is not { } pools || pools.poolTransform == null)
        {
            return null;
        }
        eEntity = eEntity == E_Entity.eNull ? E_Entity.Actor : eEntity;
        var key = GetPoolKey(eEntity, tblId, level, skinId);
        if (!pools.PoolDic.TryGetValue(key, out var pool))
        {
            pool = eEntity switch
            {
                E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon => new HeroPool(tblId, skinId, pools.poolTransform),
                E_Entity.Build => new BuildingPool(tblId, skinId, level, pools.poolTransform),
                _ => new ActorPool(tblId, level, skinId, eEntity, pools.poolTransform),
            };
            pools.PoolDic.Add(key, pool);
            pool.PreloadAsync(preloadCnt, preloadCnt / 2).Forget();
        }
        return pool;
    }

    /// <summary>Null outside of battles.</summary>
    public static EobjPool? GetEObjPool()
    {
        var root = singleton._comp_ActorPool?.poolTransform;
        return root == null ? null : singleton.m_EobjPool ??= new EobjPool(root);
    }

    /// <summary>Makes models before they are needed, some of them with each frame.</summary>
    /// <param name="preLoads">How many of each there should be.</param>
    /// <returns>A task for each kind of them.</returns>
    public static List<Task> PreLoad(Dictionary<PreloadItem, int> preLoads) => [.. preLoads.Select(static async wanted =>
    {
        if (GetPool(wanted.Key.tblID, wanted.Key.eEntity, wanted.Key.skinID) is { } pool)
        {
            await pool.PreloadAsync(wanted.Value, wanted.Value / 2);
        }
    })];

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
