namespace Vantor.Game.WorldMap;

/// <summary>Calls handlers when other objects enter the box collider of this object, stay in it, or leave it.</summary>
public sealed class ColliderTriggerHandler : Component
{
    /// <summary>Seconds between two checks.</summary>
    private const float _checkInterval = 0.1f;

    /// <summary>The colliders that touch the box at the current check.</summary>
    private readonly List<Collider> _touching = [];

    /// <summary>The colliders that have entered the box and not left it yet, as reported to the handlers.</summary>
    private readonly List<Collider> _inside = [];

    private float _secondsUntilCheck;

    private event Action<SceneObject>? _onTriggerEnter;

    private event Action<SceneObject>? _onTriggerStay;

    private event Action<SceneObject>? _onTriggerExit;

    /// <summary>The layers of the objects that are detected, as a bit mask.</summary>
    public int LayerMask { get; set; } = Layers.All;

    /// <summary>Adds handlers, which receive the object that enters the box, stays in it, or leaves it.</summary>
    public void RegistTriggerHandle(Action<SceneObject>? onEnter, Action<SceneObject>? onStay = null, Action<SceneObject>? onExit = null)
    {
        _onTriggerEnter += onEnter;
        _onTriggerStay += onStay;
        _onTriggerExit += onExit;
    }

    protected override void Frame()
    {
        _secondsUntilCheck -= Time.Delta;
        if (_secondsUntilCheck > 0 || !Owner.TryGetComponent<BoxCollider>(out var box))
        {
            return;
        }
        _secondsUntilCheck = _checkInterval;
        _touching.Clear();
        Picking.FindTouching(box, _touching, LayerMask);
        for (var i = _inside.Count - 1; i >= 0; i--)
        {
            var other = _inside[i];
            if (_touching.Contains(other))
            {
                continue;
            }
            _inside.RemoveAt(i);
            if (other != null)
            {
                _onTriggerExit?.Invoke(other.Owner);
            }
        }
        foreach (var other in _touching)
        {
            if (_inside.Contains(other))
            {
                _onTriggerStay?.Invoke(other.Owner);
                continue;
            }
            _inside.Add(other);
            _onTriggerEnter?.Invoke(other.Owner);
        }
    }
}
