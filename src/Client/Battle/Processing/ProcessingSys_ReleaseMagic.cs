using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Shows the spells that players cast. Not used yet, because the battle rules have no spells.</summary>
public sealed class ProcessingSys_ReleaseMagic : ProcessingSys<CompEvent_ReleaseMagic, Struct_ReleaseMagic>
{
    protected override void Execute(in Struct_ReleaseMagic action)
    {
        if (action.skillId < 1 || action.posCnt is not (1 or 2) || action.positions is not [var start, var strike, ..])
        {
            // Logs the skill id or, if that is wrong, the number of the player who casts the spell.
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.skillId < 1 ? action.markId : action.skillId));
            return;
        }
        // There are always two positions. With posCnt 1, the spell strikes the second. With posCnt 2, it moves from the first in a direction.
        Magic spell = action.posCnt == 1
            ? new SinglePosWithoutTime_Magic { executorID = action.markId, pos = strike }
            : new DoublePosWithTime_Magic { executorID = action.markId, pos_a = start, direct = (E_Direction)action.direction };
        spell.Release(action.skillId);
        Done(action);
    }
}
