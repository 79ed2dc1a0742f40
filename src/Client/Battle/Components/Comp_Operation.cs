using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>What the player is doing on the field.</summary>
public sealed class Comp_Operation : IAutoReset
{
    /// <summary>-1 for nobody.</summary>
    public int markID;
    public short eFuncType;
    public short eOpType;

    /// <summary>Shown while the player chooses a place for someone.</summary>
    public Actor? groupObj;

    public void Reset()
    {
        markID = -1;
        eFuncType = 0;
        eOpType = 0;
        if (groupObj != null)
        {
            Sys_ActorPoolMgr.ReturnActor(groupObj);
        }
        groupObj = null;
    }
}
