using Vantor.Battle.Pools;

namespace Vantor.Battle.Components;

/// <summary>What the player is doing on the field.</summary>
public sealed class Comp_Operation : IAutoReset
{
    /// <summary>Army id of the selected hero; -1 for none.</summary>
    public int markID;

    /// <summary>What the player does, a <see cref="BattleServerMsg.PLAYER_ACTION_TYPE"/>.</summary>
    public short eFuncType;

    /// <summary>1 while a hero's card is dragged onto the field, 0 if it was clicked.</summary>
    public short eOpType;

    /// <summary>The preview of the dragged hero; null if the card was clicked.</summary>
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
