using Vantor.Game.GameResources.Data;

namespace Vantor;

/// <summary>Helper methods for battles and their tools.</summary>
public static partial class Utility
{
    /// <summary>The ids that <see cref="GetActorID"/> returns are greater than this value.</summary>
    public const int ACTOR_ID_THRESHOLD = 200_000;

    /// <summary>The last number that <see cref="NextId"/> has returned.</summary>
    private static int ID_Cache;

    /// <summary>Returns a new id for what the client itself creates in a battle, such as an effect. Ids repeat after two million.</summary>
    public static int GetActorID() => Internal_GetActorID();

    /// <summary>Does the same as <see cref="GetActorID"/>.</summary>
    public static int Internal_GetActorID() => NextId(2_000_000) + ACTOR_ID_THRESHOLD;

    /// <summary>Returns a random number from min up to, but not including, max.</summary>
    public static int GetRandomID(int min, int max) => Random.Shared.Next(min, max);

    /// <summary>Sets the speed of particles. Their normal speed is 1.</summary>
    public static void ChangeParticleSimulateSpd(ParticleSystem? particles, float spd)
    {
        if (particles != null)
        {
            particles.SimulationSpeed = spd;
        }
    }

    public static void ChangeParticlesSimulateSpd(ParticleSystem[]? particles, float spd) => particles?.ForEach(system => ChangeParticleSimulateSpd(system, spd));

    /// <summary>
    /// Returns the number in a setting of the animation table, or -1 if the setting has another type. Settings are stored as EffectConfig: the value is in
    /// Trigger, and SkillBevID is 1 for a number.
    /// </summary>
    public static int GetNumberValue(EffectConfig? config) => config is { SkillBevID: 1 } ? config.Trigger.ToInt(-1) : -1;

    private static int NextId(int greatest) => ID_Cache = ID_Cache >= greatest ? 1 : ID_Cache + 1;
}
