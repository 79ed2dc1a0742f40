using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>The pools of models that are reused during a battle.</summary>
public sealed class Comp_ActorPoolMgr : IAutoReset
{
    /// <summary>Parent of the models that aren't in use.</summary>
    public Transform? poolTransform;

    /// <summary>The pools, by the table id and the look of their models.</summary>
    public readonly Dictionary<string, ActorPool> PoolDic = [];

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
