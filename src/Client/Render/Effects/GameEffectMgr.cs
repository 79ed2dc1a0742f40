using System.Collections;
using GameUtils;
using Vantor.Game.GameResources;

namespace Vantor.Render;

/// <summary>Plays effects in the world by their id, and keeps finished effects for reuse.</summary>
public sealed partial class GameEffectMgr : MonoSingleton<GameEffectMgr>
{
    /// <summary>Seconds between two checks for pools that are no longer used.</summary>
    private const float INTERVAL_TIME = 10;

    private readonly Dictionary<int, EffectPool> _allPools = [];

    /// <summary>The loaded models of effects, by effect id. Each effect that plays is a copy.</summary>
    private readonly Dictionary<int, SceneObject> _templates = [];

    private readonly List<GameEffect> _curEffects = [];
    private readonly List<int> _unusedPoolIds = [];
    private SceneObject? _effectRoot;

    /// <summary>The inactive parent of all effects that are kept for reuse.</summary>
    private SceneObject? _storedEffectsParent;

    /// <summary>Seconds since the last check for unused pools.</summary>
    private float _secondsSincePoolCheck;

    public IReadOnlyList<GameEffect> Playing => _curEffects;

    /// <inheritdoc cref="PlayGameEffect"/>
    public GameEffect? PlayEffect(int id, Transform? parent, Vector3 localPos, Vector3 localScale, Quaternion localRotation, float lifeTime, float delay) =>
        PlayGameEffect(id, parent, localPos, localScale, localRotation, lifeTime, delay);

    /// <inheritdoc cref="PlayGameEffect"/>
    public GameEffect? PlayEffect(int id, Transform? parent, Vector3 localPos, Vector3 localScale, float lifeTime, float delay) =>
        PlayGameEffect(id, parent, localPos, localScale, Quaternion.Identity, lifeTime, delay);

    /// <summary>Plays an effect until it is stopped.</summary>
    public GameEffect? PlayEffect(int id, Transform? parent, Vector3 localPos, Vector3 localScale, float delay) =>
        PlayGameEffect(id, parent, localPos, localScale, Quaternion.Identity, lifeTime: -1, delay);

    /// <summary>Plays an effect. Returns null if there is no effect with this id.</summary>
    /// <param name="lifeTime">Seconds that the effect plays, or the lifetime of its particles if that is longer; -1 to play it until it is stopped.</param>
    /// <param name="delay">Seconds until the effect starts.</param>
    public GameEffect? PlayGameEffect(int id, Transform? parent, Vector3 localPos, Vector3 localScale, Quaternion localRotation, float lifeTime, float delay)
    {
        var effect = _allPools.TryGetValue(id, out var pool) ? pool.Get() : null;
        if (effect == null)
        {
            var template = FindTemplate(id);
            if (template == null)
            {
                return null;
            }
            effect = new GameEffect(template);
        }
        if (!effect.Play(id, parent == null ? Root.Transform : parent, localPos, localScale, localRotation, lifeTime, delay))
        {
            return null;
        }
        _curEffects.Add(effect);
        return effect;
    }

    /// <summary>Stops an effect, and keeps it for reuse. Does nothing if it isn't playing.</summary>
    public void StopEffect(GameEffect? effect)
    {
        if (effect != null && _curEffects.Contains(effect))
        {
            StopGameEffect(effect, idx: -1);
        }
    }

    /// <summary>Ends an effect without keeping it for reuse. Does nothing if it isn't playing.</summary>
    public void DestroyEffect(GameEffect? effect)
    {
        if (effect != null && _curEffects.Contains(effect))
        {
            DestroyGameEffect(effect);
        }
    }

    /// <summary>Stops an effect, and keeps it for reuse.</summary>
    /// <param name="effect">An effect that is playing.</param>
    /// <param name="idx">Index of the effect in <see cref="Playing"/>; -1 if unknown.</param>
    public void StopGameEffect(GameEffect? effect, int idx)
    {
        if (effect == null || _storedEffectsParent == null)
        {
            return;
        }
        effect.Stop();
        if (!_curEffects.Contains(effect))
        {
            return; // a callback of the effect has already stopped it
        }
        if (effect.inst == null || !PoolOf(effect.effectId).Put(effect))
        {
            DestroyGameEffect(effect);
            return;
        }
        effect.SetParent(_storedEffectsParent.Transform);
        if (idx >= 0 && idx < _curEffects.Count && _curEffects[idx] == effect)
        {
            _curEffects.RemoveAt(idx);
            return;
        }
        _curEffects.Remove(effect); // the callback may have changed the list, and with it the index
    }

    /// <summary>Ends an effect without keeping it for reuse, even if it isn't playing.</summary>
    public void DestroyGameEffect(GameEffect effect)
    {
        _curEffects.Remove(effect);
        effect.Destroy();
    }

    /// <summary>Calls the callback after a number of seconds of game time.</summary>
    public void StarTimer(float time, Action? callback) => StartRoutine(Timer(time, callback));

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        if (_storedEffectsParent == null)
        {
            _storedEffectsParent = new SceneObject("EffectPool") { IsPersistent = true };
            _storedEffectsParent.SetActive(false);
        }
        _ = Root; // creates the object
    }

    protected override void Frame()
    {
        for (var i = _curEffects.Count - 1; i >= 0; i--)
        {
            if (i < _curEffects.Count) // a callback of an effect may have stopped several
            {
                Update(_curEffects[i], i);
            }
        }
        if (_allPools.Count > 0)
        {
            _secondsSincePoolCheck += Time.Delta;
            if (_secondsSincePoolCheck > INTERVAL_TIME)
            {
                _secondsSincePoolCheck = 0;
                RemoveUnusedPools();
            }
        }
    }

    protected override void Destroyed() => Release();

    /// <summary>The parent of all effects without a parent of their own. Destroyed with the scene.</summary>
    private SceneObject Root => _effectRoot != null ? _effectRoot : _effectRoot = new SceneObject("EffectRoot");

    private void Update(GameEffect effect, int index)
    {
        if (effect.inst == null)
        {
            _curEffects.RemoveAt(index); // destroyed together with its parent
            return;
        }
        effect.UpdateDelay();
        if (effect.autoDestroy && !effect.UpdateLife())
        {
            StopGameEffect(effect, index);
        }
    }

    private void RemoveUnusedPools()
    {
        _unusedPoolIds.Clear();
        foreach (var pool in _allPools.Values)
        {
            if (pool.IsFree())
            {
                _unusedPoolIds.Add(pool.id);
            }
        }
        foreach (var id in _unusedPoolIds)
        {
            _allPools[id].Clear();
            _allPools.Remove(id);
        }
    }

    private EffectPool PoolOf(int id)
    {
        if (!_allPools.TryGetValue(id, out var pool))
        {
            _allPools[id] = pool = new EffectPool(id);
        }
        return pool;
    }

    private SceneObject? FindTemplate(int id)
    {
        if (_templates.TryGetValue(id, out var cached))
        {
            return cached;
        }
        if (!ResourcesMgr.GetInstance().NodeRes.NodeAssetList.TryGetValue(id, out var asset) ||
            AssetBundleLoader.GetInstance().SyncLoadAsset(asset) is not SceneObject template || template == null)
        {
            Log.Warning($"特效 {id}不存在"); // "There is no such effect."
            return null;
        }
        return _templates[id] = template;
    }

    private static IEnumerator Timer(float time, Action? callback)
    {
        yield return Wait.Seconds(time);
        callback?.Invoke();
    }

    private void Release()
    {
        for (var i = _curEffects.Count - 1; i >= 0; i--)
        {
            _curEffects[i].Destroy();
        }
        foreach (var pool in _allPools.Values)
        {
            pool.Clear();
        }
        _allPools.Clear();
        _curEffects.Clear();
        _templates.Clear();
        Destroy(_effectRoot);
        Destroy(_storedEffectsParent);
    }
}
