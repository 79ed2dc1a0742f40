using Vantor.Game.GameResources.Data;

namespace Vantor;

/// <summary>Small operations of battles and their tools.</summary>
public static partial class Utility
{
    /// <summary>Ids above this belong to actors that the client has made itself.</summary>
    public const int ACTOR_ID_THRESHOLD = 200_000;

    /// <summary>Ids above this belong to the client's managers.</summary>
    public const int Mgr_ACTOR_ID_THRESHOLD = 300_000;

    private static int ID_Cache;

    /// <summary>Begins anew after two million.</summary>
    public static int GetActorID() => Internal_GetActorID();

    public static int Internal_GetActorID() => NextId(2_000_000) + ACTOR_ID_THRESHOLD;

    public static int Internal_GetMgrActorID() => NextId(3_000_000) + Mgr_ACTOR_ID_THRESHOLD;

    /// <summary>From min up to, but not including, max.</summary>
    public static int GetRandomID(int min, int max) => Random.Shared.Next(min, max);

    /// <summary>The limits may come in any order.</summary>
    public static float MathClamp(float value, float a, float b) => Math.Clamp(value, Math.Min(a, b), Math.Max(a, b));

    public static int IntClamp(int value, int min, int max) => (int)LongClamp(value, min, max);

    public static long LongClamp(long value, long min, long max) => MathUtil.ClampLong(value, min, max);

    public static float FloatClamp(float value, float min, float max) => value < min ? min : Math.Min(value, max);

    public static float FloatClamp01(float value) => FloatClamp(value, 0, 1);

    public static EngineObject? LoadAbObj(AssetInfo? info) => info == null ? null : AssetBundleLoader.GetInstance().SyncLoadAsset(info);

    /// <summary>Slows particles down or speeds them up; 1 is their own speed.</summary>
    public static void ChangeParticleSimulateSpd(ParticleSystem? particles, float spd)
    {
        if (particles != null)
        {
            particles.SimulationSpeed = spd;
        }
    }

    public static void ChangeParticlesSimulateSpd(ParticleSystem[]? particles, float spd) => particles?.ForEach(system => ChangeParticleSimulateSpd(system, spd));

    /// <summary>The text of an effect's value, if it is one.</summary>
    public static string GetStringValue(EffectConfig? config) => config is { SkillBevID: 0 } ? config.Trigger : "";

    /// <summary>The number of an effect's value, or -1.</summary>
    public static int GetNumberValue(EffectConfig? config) => config is { SkillBevID: 1 } ? config.Trigger.ToInt(-1) : -1;

    public static bool GetBooleanValue(EffectConfig? config) => config is { SkillBevID: 2, Trigger: "t" };

    private static int NextId(int last) => ID_Cache = ID_Cache >= last ? 1 : ID_Cache + 1;
}
