namespace Vantor.Render;

/// <summary>
/// One playing of an effect. Its object is used again for later playings, each with a handle of its own: whoever keeps this
/// one too long can't stop somebody else's effect.
/// </summary>
public sealed partial class GameEffect
{
    private readonly float _particleLifeTime = float.MinValue;
    private bool _isStop = true;
    private Action? _callback;
    private Action? _delayCallback;
    private float _delay;

    public GameEffect(SceneObject? pre)
    {
        if (pre == null)
        {
            Log.Warning("创建的特效prefab为null");
            return;
        }
        inst = SceneObject.Instantiate(pre);
        inst.SetActive(false);
        foreach (var particles in inst.GetComponentsInChildren<ParticleSystem>(includeInactive: true))
        {
            type = EffectType.Particle;
            _particleLifeTime = MathF.Max(_particleLifeTime, particles.LongestLife);
        }
    }

    /// <summary>Takes over the object of a playing that is over.</summary>
    private GameEffect(GameEffect over) =>
        (effectId, inst, type, _particleLifeTime) = (over.effectId, over.inst, over.type, over._particleLifeTime);

    public int effectId { get; set; }

    /// <summary>Ends by itself when <see cref="lifeTime"/> has run out.</summary>
    public bool autoDestroy { get; set; }

    /// <summary>Seconds left.</summary>
    public float lifeTime { get; set; }

    public EffectType type { get; set; }

    /// <summary>What is seen. Null once the effect is destroyed, or its object serves another playing.</summary>
    public SceneObject? inst { get; set; }

    /// <summary>Still waiting to be seen.</summary>
    public bool isDelay { get; set; }

    /// <param name="id">The effect's number.</param>
    /// <param name="parent">Where it hangs.</param>
    /// <param name="localPos">Its place there.</param>
    /// <param name="localScale">Its size there.</param>
    /// <param name="localRotation">Its turn there.</param>
    /// <param name="time">Seconds to play, or as long as its particles live if that is longer; negative for ever.</param>
    /// <param name="delay">Seconds before it is seen.</param>
    public bool Play(int id, Transform parent, Vector3 localPos, Vector3 localScale, Quaternion localRotation, float time, float delay)
    {
        if (inst == null)
        {
            Log.Warning("创建的特效为null");
            return false;
        }
        inst.SetActive(false); // so that it begins anew where it is going to be
        SetParent(parent);
        inst.Transform.LocalPosition = localPos;
        inst.Transform.LocalScale = localScale;
        inst.Transform.LocalRotation = localRotation;
        autoDestroy = time >= 0;
        if (autoDestroy)
        {
            lifeTime = MathF.Max(_particleLifeTime, time);
        }
        effectId = id;
        _delay = delay;
        _isStop = false;
        isDelay = delay > 0;
        inst.SetActive(!isDelay);
        return true;
    }

    public void Stop()
    {
        _isStop = true;
        RunOnce(ref _callback);
    }

    public void Destroy()
    {
        if (inst == null)
        {
            return;
        }
        Stop();
        EngineObject.Destroy(inst);
        inst = null;
    }

    public void UpdateDelay()
    {
        if (!isDelay)
        {
            return;
        }
        _delay -= Time.Delta;
        if (_delay <= 0)
        {
            isDelay = false;
            inst!.SetActive(true);
            RunOnce(ref _delayCallback);
        }
    }

    /// <summary>True while the effect goes on.</summary>
    public bool UpdateLife()
    {
        if (isDelay)
        {
            return true;
        }
        if (_isStop || inst == null)
        {
            return false;
        }
        lifeTime -= Time.Delta;
        return lifeTime > 0;
    }

    public void SetParent(Transform parent) => inst!.Transform.SetParent(parent, keepWorld: false);

    /// <summary>Called once, when the effect stops or is destroyed.</summary>
    public void SetCallback(Action? callback) => _callback = callback;

    /// <summary>Called once, when the effect is seen after its delay.</summary>
    public void SetDelayCallback(Action? callback) => _delayCallback = callback;

    /// <summary>A new handle for the same object; this one has nothing left to do with it.</summary>
    internal GameEffect Renew()
    {
        var next = new GameEffect(this);
        inst = null;
        return next;
    }

    private static void RunOnce(ref Action? call)
    {
        var due = call;
        call = null;
        due?.Invoke();
    }
}
