using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>An object that loses health when it is hit hard.</summary>
public sealed class Damageable : Component
{
    public int MaxHealth = 1000;

    /// <summary>Highest speed at which a hit does no damage.</summary>
    public float DamageForceThreshold = 1;

    /// <summary>Points of health that a hit costs for each unit of its speed above <see cref="DamageForceThreshold"/>.</summary>
    public float DamageForceScale = 5;

    public int CurrentHealth { get; set; }

    /// <param name="speed">Speed of the hit, in units per second.</param>
    public void Strike(float speed)
    {
        if (speed > DamageForceThreshold)
        {
            CurrentHealth = Math.Max(0, CurrentHealth - (int)((speed - DamageForceThreshold) * DamageForceScale));
        }
    }

    protected override void Started() => CurrentHealth = MaxHealth;
}
