using System.Collections;

namespace Vantor.Engine;

/// <summary>
/// A part of a scene object. Override the hooks that you need; those left alone cost nothing. An error in a hook ends
/// that hook, is logged with its place, and leaves everything else running.
/// </summary>
public abstract class Component : EngineObject
{
    private SceneObject? _owner;
    private bool _enabled = true;
    private bool _created;
    private bool _active;
    private bool _started;
    private List<IDisposable>? _kept;

    /// <summary>Where this component stands in the hook lists, see <see cref="HookList"/>.</summary>
    internal readonly int[] HookSlots = [-1, -1, -1];

    public SceneObject Owner => _owner!;

    public Transform Transform => _owner!.Transform;

    /// <summary>The object's name: a component has none of its own.</summary>
    public override string Name
    {
        get => (object?)_owner == null ? GetType().Name : _owner.Name;
        set => _owner!.Name = value;
    }

    /// <summary>The component's own switch. Direct calls work while it is off; the per-frame hooks rest.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            Refresh();
        }
    }

    /// <summary>Enabled, on an object that is active with all its ancestors.</summary>
    public bool IsActive => _enabled && !IsDestroyed && _owner!.ActiveInHierarchy;

    /// <summary>Lower numbers run first among components of the same hook. Fixed for the component's life.</summary>
    public virtual int Priority => 0;

    /// <summary>Once, inside the call that adds the component, or for a component of a template at its copy's first activation.</summary>
    protected virtual void Created()
    {
    }

    /// <summary>After <see cref="Created"/>, and whenever the component becomes active again.</summary>
    protected virtual void Activated()
    {
    }

    /// <summary>Once, before the component's first frame, so after the set-up code that follows adding it.</summary>
    protected virtual void Started()
    {
    }

    protected virtual void FixedStep()
    {
    }

    protected virtual void Frame()
    {
    }

    /// <summary>After all per-frame hooks, tasks and animations of the frame.</summary>
    protected virtual void LateFrame()
    {
    }

    /// <summary>Whenever the component stops being active, also before its end.</summary>
    protected virtual void Deactivated()
    {
    }

    /// <summary>Once, at the real end, if <see cref="Created"/> had run.</summary>
    protected virtual void Destroyed()
    {
    }

    /// <summary>Runs the routine up to its first wait now, the rest in later frames. It ends with this component, or with its object's activity.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    public void StopRoutines() => _owner!.StopRoutines(this);

    public T? GetComponent<T>() where T : class => _owner!.GetComponent<T>();

    public T AddComponent<T>() where T : Component, new() => _owner!.AddComponent<T>();

    /// <summary>The component has gone on or off. For the engine's own book-keeping, since a subclass may forget to call a base's hook.</summary>
    private protected virtual void ActivityChanged()
    {
    }

    internal void Attach(SceneObject owner) => _owner = owner;

    /// <summary>Disposes it with this component.</summary>
    internal void Keep(IDisposable disposable) => (_kept ??= []).Add(disposable);

    /// <summary>Brings the hooks in line with the switches: called after any of them has changed.</summary>
    internal void Refresh()
    {
        if ((object?)_owner == null || IsActive == _active)
        {
            return;
        }
        _active = !_active;
        ActivityChanged();
        if (!_active)
        {
            HookList.RemoveAll(this);
            Guard(static component => component.Deactivated(), nameof(Deactivated));
            return;
        }
        CreateOnce();
        if (!IsActive || !_active)
        {
            return; // switched off by its own creation
        }
        HookList.AddAll(this);
        if (!_started)
        {
            StartQueue.Add(this);
        }
        Guard(static component => component.Activated(), nameof(Activated));
    }

    /// <summary>The object is active: a disabled component is created too.</summary>
    internal void CreateOnce()
    {
        if (!_created)
        {
            _created = true;
            Guard(static component => component.Created(), nameof(Created));
        }
    }

    internal void StartOnce()
    {
        if (!_started && IsActive)
        {
            _started = true;
            Guard(static component => component.Started(), nameof(Started));
        }
    }

    internal void RunFixedStep() => FixedStep();

    internal void RunFrame() => Frame();

    internal void RunLateFrame() => LateFrame();

    private protected override void Demolish()
    {
        _enabled = false;
        Refresh();
        StopRoutines(); // its object may live on
        if (_created)
        {
            Guard(static component => component.Destroyed(), nameof(Destroyed));
        }
        for (var i = 0; i < _kept?.Count; i++)
        {
            var disposable = _kept[i];
            Guard(_ => disposable.Dispose(), "disposal");
        }
        _owner!.Forget(this);
    }

    private void Guard(Action<Component> hook, string name)
    {
        try
        {
            hook(this);
        }
        catch (Exception error)
        {
            Log.Error(error, Place(name));
        }
    }

    internal string Place(string hook) => $"{GetType().Name}.{hook} on {((object?)_owner == null ? "nothing" : _owner.Path)}";
}
