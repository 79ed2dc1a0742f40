using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Processing;

/// <summary>The visible effect of a spell that a player casts. Not used yet, because the battle rules have no spells.</summary>
public abstract class Magic
{
    /// <summary>Number of the player who casts the spell, which is also the mark id of the player's island.</summary>
    public int executorID { get; init; }

    /// <summary>Mark id of the recipient; 0 if the spell is cast on the ground. Nothing sets it yet.</summary>
    public int recipientID { get; init; }

    /// <summary>Shows the spell.</summary>
    /// <param name="skillId">Id of the skill whose animations and effects are shown for the spell.</param>
    public abstract void Release(int skillId);

    /// <summary>Returns the behaviour, a graph of animations and effects, that shows the spell; null if there is none.</summary>
    /// <param name="category">The category of behaviours; for spells, this is <see cref="BevID.RUNE"/>.</param>
    public virtual BevChain? GetSkillConfig(string category, int skillId) =>
        skillId < 1 || category == "" ? null : SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(category, skillId);
}
