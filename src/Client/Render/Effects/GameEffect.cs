namespace Vantor.Render;

/// <summary>
/// A handle for one playback of an effect. The effect's object is reused for later playbacks, each with a new handle, so that an old handle can't stop a
/// later playback.
/// </summary>
public sealed partial class GameEffect
{
    /// <summary>Longest life of the effect's particles in seconds; the lowest possible value if it has none.</summary>
    private readonly float _particleLifeTime = float.MinValue;

    private bool _isStop = true;

    /// <summary>Called once when the effect is stopped. Set by <see cref="SetCallback"/>.</summary>
    private Action? _callback;

    /// <summary>Called once when the effect becomes visible after its delay. Set by <see cref="SetDelayCallback"/>.</summary>
    private Action? _delayCallback;

    /// <summary>Seconds until the effect becomes visible.</summary>
    private float _delay;

    /// <param name="pre">The template of the effect's object; null if it is missing, which logs a warning.</param>
    public GameEffect(SceneObject? pre)
    {
        if (pre == null)
        {
            Log.Warning("创建的特效prefab为null"); // "The effect's prefab is null."
            return;
        }
        inst = SceneObject.Instantiate(pre);
        inst.SetActive(false);
        foreach (var particles in inst.GetComponentsInChildren<ParticleSystem>(includeInactive: true))
        {
            type = EffectType.Particle;
            _particleLifeTime = MathF.Max(_particleLifeTime, particles.MaxLifetime);
        }
    }

    /// <summary>Takes over the object of a finished playback.</summary>
    private GameEffect(GameEffect finished) =>
        (effectId, inst, type, _particleLifeTime) = (finished.effectId, finished.inst, finished.type, finished._particleLifeTime);

    public int effectId { get; set; }

    /// <summary>Whether the effect ends when <see cref="lifeTime"/> has run out.</summary>
    public bool autoDestroy { get; set; }

    /// <summary>Seconds until the effect ends, counted after its delay. Only used if <see cref="autoDestroy"/> is set.</summary>
    public float lifeTime { get; set; }

    public EffectType type { get; set; }

    /// <summary>The object of the effect; null once it is destroyed or reused for a later playback.</summary>
    public SceneObject? inst { get; set; }

    /// <summary>Whether the effect is still invisible because of its delay.</summary>
    public bool isDelay { get; set; }

    /// <summary>Starts the effect. Returns false if its object is missing.</summary>
    /// <param name="parent">The object to which the effect is attached.</param>
    /// <param name="localPos">Position relative to the parent.</param>
    /// <param name="localScale">Size relative to the parent.</param>
    /// <param name="localRotation">Rotation relative to the parent.</param>
    /// <param name="time">
    /// Duration in seconds, or the lifetime of the particles if that is longer; negative to play until the effect is stopped.
    /// </param>
    /// <param name="delay">Seconds until the effect becomes visible.</param>
    public bool Play(int id, Transform parent, Vector3 localPos, Vector3 localScale, Quaternion localRotation, float time, float delay)
    {
        if (inst == null)
        {
            Log.Warning("创建的特效为null"); // "The effect is null."
            return false;
        }
        inst.SetActive(false); // so that the effect restarts at its new place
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

    /// <summary>Marks the effect as ended, and calls its callback. To also hide the effect, call <see cref="GameEffectMgr.StopEffect"/> instead.</summary>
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

    /// <summary>Counts down the delay, and shows the effect at its end.</summary>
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

    /// <summary>Counts down the remaining time. Returns whether the effect is still playing. Only called if <see cref="autoDestroy"/> is set.</summary>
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

    /// <summary>Returns a new handle for the object of the effect. Afterwards, this handle has no object.</summary>
    internal GameEffect Renew()
    {
        var next = new GameEffect(this);
        inst = null;
        return next;
    }

    private static void RunOnce(ref Action? call)
    {
        var callback = call;
        call = null;
        callback?.Invoke();
    }
}
