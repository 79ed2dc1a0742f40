using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>A health bar on a damageable object. Its mesh shows how much health the object has left.</summary>
public sealed class HealthBar : Component
{
    private static readonly PropertyId _fill = "_Fill";

    private readonly PropertyBlock _properties = new();
    private MeshRenderer _renderer = null!;
    private Damageable _damageable = null!;

    protected override void Created()
    {
        _renderer = GetComponent<MeshRenderer>()!;
        _damageable = Owner.GetComponentInParent<Damageable>()!;
    }

    protected override void Frame()
    {
        _renderer.Enabled = _damageable.CurrentHealth <= _damageable.MaxHealth; // a health above the maximum can't be shown
        _renderer.GetPropertyBlock(_properties);
        _properties.SetFloat(_fill, (float)_damageable.CurrentHealth / _damageable.MaxHealth);
        _renderer.SetPropertyBlock(_properties);
    }
}
