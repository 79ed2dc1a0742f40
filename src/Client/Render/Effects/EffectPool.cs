namespace Vantor.Render;

/// <summary>The unused copies of an effect, kept until the effect is played again.</summary>
public sealed class EffectPool(int id)
{
    public const int MAX_COUNT = 50;

    /// <summary>Seconds without use after which the pool can be emptied.</summary>
    private const double MAX_FREE_TIME = 180;

    private readonly Queue<GameEffect> _pool = new(MAX_COUNT);
    private double _useTime = Time.Now;

    public int id { get; } = id;

    public int count => _pool.Count;

    /// <summary>Adds an effect to the pool; returns false if the pool is full.</summary>
    public bool Put(GameEffect effect)
    {
        _useTime = Time.Now;
        if (count >= MAX_COUNT)
        {
            return false;
        }
        _pool.Enqueue(effect);
        return true;
    }

    /// <summary>Takes an effect from the pool, to play it again. Returns null if the pool is empty.</summary>
    public GameEffect? Get()
    {
        _useTime = Time.Now;
        return _pool.TryDequeue(out var effect) ? effect.Renew() : null;
    }

    public void Clear()
    {
        while (_pool.TryDequeue(out var effect))
        {
            effect.Destroy();
        }
    }

    /// <summary>Whether the pool hasn't been used for three minutes.</summary>
    public bool IsFree() => Time.Now - _useTime > MAX_FREE_TIME;
}
