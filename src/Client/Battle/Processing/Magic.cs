using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle.Processing;

/// <summary>A spell of a player's, as it is seen.</summary>
public abstract class Magic
{
    /// <summary>Who casts it, and upon whom: 0 for the ground.</summary>
    public int executorID { get; init; }

    public int recipientID { get; init; }

    public abstract void Release(int skillId);

    /// <summary>Null for a spell that isn't seen.</summary>
    public virtual BevChain? GetSkillConfig(string category, int skillId) =>
        skillId < 1 || category == "" ? null : SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(category, skillId);
}
