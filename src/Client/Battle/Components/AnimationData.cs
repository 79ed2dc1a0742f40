namespace Vantor.Battle.Components;

/// <summary>Details of an entity's <see cref="E_AnimState"/>, such as the speed of a walking entity.</summary>
public interface IAnimationData
{
    /// <summary>Returns the trigger that starts the animation in the entity's animator.</summary>
    string GetTrigger();
}

/// <summary>A target of a skill.</summary>
/// <param name="id">Id of the target in the battle.</param>
/// <param name="duration">Seconds until the hit lands.</param>
public readonly record struct RecipientStruct(int id, float duration);

/// <summary>The skill that an entity uses, a basic attack or a special one.</summary>
/// <param name="markID">Id of the attacking entity in the battle.</param>
/// <param name="atktblID">Id in the table of skills.</param>
/// <param name="exSpd">Extra speed of the skill, added to the normal speed of 1.</param>
public readonly record struct SkillData(int markID, List<RecipientStruct> targets, int atktblID, Vector3 targetPos, float exSpd, string trigger) : IAnimationData
{
    public string GetTrigger() => trigger;
}

/// <summary>The movement of an entity that walks.</summary>
public readonly record struct MoveData : IAnimationData
{
    private const float _maxSpeed = 100;

    public MoveData(float speed, string trigger)
    {
        this.speed = Math.Clamp(speed, 0, _maxSpeed);
        this.trigger = trigger;
    }

    /// <summary>Cells per second.</summary>
    public float speed { get; }

    public string trigger { get; }

    public string GetTrigger() => trigger;
}

/// <summary>The interruption of an entity's attack, for example by a stun.</summary>
/// <param name="markID">Id of the interrupted entity in the battle.</param>
/// <param name="duration">Always 0 at present: the animation ends by itself.</param>
public readonly record struct DebuffData(int markID, float duration, string trigger) : IAnimationData
{
    public string GetTrigger() => trigger;
}

/// <summary>The death of an entity.</summary>
public readonly record struct DeathData(string trigger) : IAnimationData
{
    public string GetTrigger() => trigger;
}

/// <summary>A hit on an entity.</summary>
public readonly record struct HitData(string trigger) : IAnimationData
{
    public string GetTrigger() => trigger;
}
