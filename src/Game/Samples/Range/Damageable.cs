using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>Loses health with every hard blow.</summary>
public sealed class Damageable : Component
{
    public int MaxHealth = 1000;

    /// <summary>A blow at this speed does no harm yet; each unit more takes so much.</summary>
    public float DamageForceThreshold = 1;
    public float DamageForceScale = 5;

    public int CurrentHealth { get; set; }

    /// <param name="speed">Units a second, between the two that met.</param>
    public void Strike(float speed)
    {
        if (speed > DamageForceThreshold)
        {
            CurrentHealth = Math.Max(0, CurrentHealth - (int)((speed - DamageForceThreshold) * DamageForceScale));
        }
    }

    protected override void Started() => CurrentHealth = MaxHealth;
}
