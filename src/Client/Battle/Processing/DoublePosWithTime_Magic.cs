using Vantor.Battle.Behaviours;

namespace Vantor.Battle.Processing;

/// <summary>A spell that moves from one point in a direction.</summary>
public sealed class DoublePosWithTime_Magic : Magic
{
    /// <summary>The point where the spell begins.</summary>
    public Vector3 pos_a { get; init; }

    /// <summary>Duration of the movement in seconds; 0 if the behaviour defines it. Nothing sets it yet.</summary>
    public float duration { get; init; }

    /// <summary>The direction in which the spell moves.</summary>
    public E_Direction direct { get; init; }

    public override void Release(int skillId)
    {
        if (GetSkillConfig(BevID.RUNE, skillId) is { } behaviour)
        {
            Sys_BevAgent.Play(behaviour, executorID, [recipientID], [duration], pos_a, targetRot: new Vector3(0, Angle, 0));
        }
    }

    /// <summary>Degrees by which the effect is turned.</summary>
    private float Angle => direct switch
    {
        E_Direction.Left => 90,
        E_Direction.Up => 180,
        E_Direction.Right => 270,
        E_Direction.Down => 1, // almost 0, because the effect already points down; 0 stands for no direction
        _ => 0,
    };
}
