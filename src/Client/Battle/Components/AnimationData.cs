namespace Vantor.Battle.Components;

/// <summary>Data for the state that an entity enters.</summary>
public interface IAnimationData
{
    string GetTrigger();
}

/// <param name="duration">Seconds until the hit lands.</param>
public readonly record struct RecipientStruct(int id, float duration);

public readonly record struct SkillData(int markID, List<RecipientStruct> targets, int atktblID, Vector3 targetPos, float exSpd, string trigger) : IAnimationData
{
    public string GetTrigger() => trigger;
}

public readonly record struct MoveData : IAnimationData
{
    private const float _maxSpeed = 100;

    public MoveData(float speed, string trigger)
    {
        this.speed = Math.Clamp(speed, 0, _maxSpeed);
        this.trigger = trigger;
    }

    public float speed { get; }

    public string trigger { get; }

    public string GetTrigger() => trigger;
}

public readonly record struct DebuffData(int markID, float duration, string trigger) : IAnimationData
{
    public string GetTrigger() => trigger;
}

public readonly record struct DeathData(string trigger) : IAnimationData
{
    public string GetTrigger() => trigger;
}

public readonly record struct HitData(string trigger) : IAnimationData
{
    public string GetTrigger() => trigger;
}
