using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>The pools of models that are reused during a battle.</summary>
public sealed class Comp_ActorPoolMgr : IAutoReset
{
    /// <summary>The object below which the pools keep the models that aren't in use.</summary>
    public Transform? poolTransform;

    /// <summary>One pool for each model.</summary>
    public readonly Dictionary<string, ActorPool> PoolDic = [];

    /// <summary>Destroys the pools and their unused models. Called when the battlefield is removed.</summary>
    public void Reset()
    {
        foreach (var pool in PoolDic.Values)
        {
            pool.Dispose();
        }
        PoolDic.Clear();
        if (poolTransform != null)
        {
            EngineObject.Destroy(poolTransform.Owner);
        }
        poolTransform = null;
    }
}
