using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>The models that the battle uses again and again.</summary>
public sealed class Comp_ActorPoolMgr : IAutoReset
{
    /// <summary>Here they wait.</summary>
    public Transform? poolTransform;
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
