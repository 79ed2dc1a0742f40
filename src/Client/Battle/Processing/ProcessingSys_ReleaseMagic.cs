using Vantor.Battle.Behaviours;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Shows the spells that players cast. Each has a behaviour of its own, which plays where it strikes.</summary>
public sealed class ProcessingSys_ReleaseMagic : ProcessingSys<CompEvent_ReleaseMagic, Struct_ReleaseMagic>
{
    protected override void Execute(in Struct_ReleaseMagic action)
    {
        if (action.skillId < 1 || action.posCnt is not (1 or 2) || action.positions is not [var from, var to, ..])
        {
            Fail(action);
            return;
        }
        var chain = SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.RUNE, action.skillId);
        if (chain != null && action.posCnt == 2)
        {
            Sys_BevAgent.Play(chain, action.markId, [0], [action.duration], from, targetRot: new Vector3(0, AngleOf((E_Direction)action.direction), 0));
        }
        else if (chain != null)
        {
            Sys_BevAgent.Play(chain, action.markId, [0], targetPos: to);
        }
        Done(action);
    }

    /// <summary>How a spell is turned that goes from one point to another.</summary>
    private static float AngleOf(E_Direction direction) => direction switch
    {
        E_Direction.Left => 90,
        E_Direction.Up => 180,
        E_Direction.Right => 270,
        E_Direction.Down => 1,
        _ => 0,
    };
}
