using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>A health bar on a damageable object. Its mesh shows how much health the object has left.</summary>
public sealed class HealthBar : Component
{
    private static readonly PropertyId _fill = "_Fill";

    private readonly PropertyBlock matBlock = new();
    private MeshRenderer meshRenderer = null!;
    private Damageable damageable = null!;

    protected override void Created()
    {
        meshRenderer = GetComponent<MeshRenderer>()!;
        damageable = Owner.GetComponentInParent<Damageable>()!;
    }

    protected override void Frame()
    {
        meshRenderer.Enabled = damageable.CurrentHealth <= damageable.MaxHealth; // a health above the maximum can't be shown
        meshRenderer.GetPropertyBlock(matBlock);
        matBlock.SetFloat(_fill, (float)damageable.CurrentHealth / damageable.MaxHealth);
        meshRenderer.SetPropertyBlock(matBlock);
    }
}
