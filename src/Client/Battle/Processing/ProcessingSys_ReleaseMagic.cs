using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Shows the spells that players cast. Each spell has its own behaviour, which is played where the spell strikes.</summary>
public sealed class ProcessingSys_ReleaseMagic : ProcessingSys<CompEvent_ReleaseMagic, Struct_ReleaseMagic>
{
    protected override void Execute(in Struct_ReleaseMagic action)
    {
        if (action.skillId < 1 || action.posCnt is not (1 or 2) || action.positions is not [var from, var to, ..])
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.skillId < 1 ? action.markId : action.skillId));
            return;
        }
        Magic spell = action.posCnt == 1 // 1 for a spell that strikes one point, 2 for one that moves
            ? new SinglePosWithoutTime_Magic { executorID = action.markId, pos = to }
            : new DoublePosWithTime_Magic { executorID = action.markId, pos_a = from, direct = (E_Direction)action.direction };
        spell.Release(action.skillId);
        Done(action);
    }
}
