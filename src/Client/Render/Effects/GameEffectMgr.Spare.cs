namespace Vantor.Render;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GameEffectMgr
{
    /// <summary>Creates copies of an effect in advance, until its pool contains <paramref name="num"/> of them.</summary>
    public void CacheEffectById(int id, int num)
    {
        var template = FindTemplate(id);
        if (template == null)
        {
            return;
        }
        var pool = PoolOf(id);
        while (pool.count < Math.Min(num, EffectPool.MAX_COUNT))
        {
            var effect = new GameEffect(template) { effectId = id };
            pool.Put(effect);
            effect.SetParent(_storedEffectsParent!.Transform);
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        Release();
    }
}
