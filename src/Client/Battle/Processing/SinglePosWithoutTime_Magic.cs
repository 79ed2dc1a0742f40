using Vantor.Battle.Behaviours;

namespace Vantor.Battle.Processing;

/// <summary>A spell that strikes a single point and doesn't move.</summary>
public sealed class SinglePosWithoutTime_Magic : Magic
{
    /// <summary>The point that the spell strikes.</summary>
    public Vector3 pos { get; init; }

    public override void Release(int skillId)
    {
        if (GetSkillConfig(BevID.RUNE, skillId) is { } behaviour) // RUNE is the category of spells
        {
            Sys_BevAgent.Play(behaviour, executorID, [recipientID], targetPos: pos);
        }
    }
}
