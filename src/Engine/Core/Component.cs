using System.Collections;

namespace Vantor.Engine;

/// <summary>
/// Base class of everything that can be added to a scene object. Override the hooks that you need; the others cost nothing. An exception is logged, and
/// ends only the hook in which it occurs.
/// </summary>
public abstract class Component : EngineObject
{
    private SceneObject? _owner;
    private bool _enabled = true;
    private bool _created;
    private bool _active;
    private bool _started;
    private List<IDisposable>? _disposables;

    /// <summary>Indexes of the component in the lists of <see cref="HookList"/>; -1 where it isn't listed.</summary>
    internal readonly int[] HookSlots = [-1, -1, -1];

    public SceneObject Owner => _owner!;

    public Transform Transform => _owner!.Transform;

    /// <summary>The name of the scene object, since a component has no name of its own.</summary>
    public override string Name
    {
        get => (object?)_owner == null ? GetType().Name : _owner.Name;
        set => _owner!.Name = value;
    }

    /// <summary>Whether the component is switched on. While it is off, its per-frame hooks don't run, but its methods can still be called.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            RefreshActivity();
        }
    }

    /// <summary>Whether the component is enabled, and its object and all ancestors are active.</summary>
    public bool IsActive => _enabled && !IsDestroyed && _owner!.ActiveInHierarchy;

    /// <summary>
    /// The component's place in the order in which the repeating hooks run, such as <see cref="Frame"/>: lower numbers first. Must
    /// not change during the component's life.
    /// </summary>
    public virtual int Priority => 0;

    /// <summary>
    /// Called once, inside the call that adds the component. In a copy of a template, it is called when the object first becomes
    /// active.
    /// </summary>
    protected virtual void Created()
    {
    }

    /// <summary>Called whenever the component becomes active. The first time, this is after <see cref="Created"/>.</summary>
    protected virtual void Activated()
    {
    }

    /// <summary>Called once, before the component's first frame. The code that adds the component can set it up before that.</summary>
    protected virtual void Started()
    {
    }

    /// <summary>Called at each fixed step, which can be never, once or several times in a frame. See <see cref="Time.FixedDelta"/>.</summary>
    protected virtual void FixedStep()
    {
    }

    /// <summary>Called once per frame.</summary>
    protected virtual void Frame()
    {
    }

    /// <summary>Called once per frame, after all <see cref="Frame"/> hooks, routines and animations.</summary>
    protected virtual void LateFrame()
    {
    }

    /// <summary>Called whenever the component stops being active, also before it is destroyed.</summary>
    protected virtual void Deactivated()
    {
    }

    /// <summary>Called once when the component is destroyed, but only if <see cref="Created"/> was called.</summary>
    protected virtual void Destroyed()
    {
    }

    /// <summary>
    /// Starts a routine. It runs up to its first wait at once, and continues in later frames. It ends when the component is
    /// destroyed or its object becomes inactive.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    public void StopRoutines() => _owner!.StopRoutines(this);

    public T? GetComponent<T>() where T : class => _owner!.GetComponent<T>();

    public T AddComponent<T>() where T : Component, new() => _owner!.AddComponent<T>();

    /// <summary>
    /// Called when the component becomes active or inactive. Engine types with subclasses use this instead of the other
    /// hooks, because a subclass may override those without calling the base method.
    /// </summary>
    private protected virtual void ActiveChanged()
    {
    }

    internal void Attach(SceneObject owner) => _owner = owner;

    /// <summary>Disposes an object when this component is destroyed.</summary>
    internal void AddDisposable(IDisposable disposable) => (_disposables ??= []).Add(disposable);

    /// <summary>Activates or deactivates the component, and calls its hooks, if <see cref="IsActive"/> has changed.</summary>
    internal void RefreshActivity()
    {
        if ((object?)_owner == null || IsActive == _active)
        {
            return;
        }
        _active = !_active;
        ActiveChanged();
        if (!_active)
        {
            HookList.RemoveAll(this);
            CallHook(static component => component.Deactivated(), nameof(Deactivated));
            return;
        }
        CreateOnce();
        if (!IsActive || !_active)
        {
            return; // deactivated by its own Created hook
        }
        HookList.AddAll(this);
        if (!_started)
        {
            StartQueue.Add(this);
        }
        CallHook(static component => component.Activated(), nameof(Activated));
    }

    /// <summary>
    /// Calls <see cref="Created"/> unless it was called before. Disabled components are created, too, when their object becomes
    /// active.
    /// </summary>
    internal void CreateOnce()
    {
        if (!_created)
        {
            _created = true;
            CallHook(static component => component.Created(), nameof(Created));
        }
    }

    internal void StartOnce()
    {
        if (!_started && IsActive)
        {
            _started = true;
            CallHook(static component => component.Started(), nameof(Started));
        }
    }

    internal void RunFixedStep() => FixedStep();

    internal void RunFrame() => Frame();

    internal void RunLateFrame() => LateFrame();

    private protected override void OnDestroying()
    {
        _enabled = false;
        RefreshActivity();
        StopRoutines(); // necessary because the object itself may stay in the scene
        if (_created)
        {
            CallHook(static component => component.Destroyed(), nameof(Destroyed));
        }
        for (var i = 0; i < _disposables?.Count; i++)
        {
            var disposable = _disposables[i];
            CallHook(_ => disposable.Dispose(), "disposal");
        }
        _owner!.Detach(this);
    }

    /// <summary>Calls a hook, and logs its exception.</summary>
    private void CallHook(Action<Component> hook, string name)
    {
        try
        {
            hook(this);
        }
        catch (Exception error)
        {
            Log.Error(error, DescribeForLog(name));
        }
    }

    /// <summary>Returns the component's type, a hook and the object's path, to log where an error has happened.</summary>
    internal string DescribeForLog(string hook) => $"{GetType().Name}.{hook} on {((object?)_owner == null ? "nothing" : _owner.Path)}";
}
