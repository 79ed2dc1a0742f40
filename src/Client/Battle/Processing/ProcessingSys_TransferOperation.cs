using BattleServerMsg;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>
/// Sends the player's actions to the server, to the battle rules of this device, or to both. An action takes effect at least two logic frames later. The
/// action's callback is only called for errors.
/// </summary>
public sealed class ProcessingSys_TransferOperation : ProcessingSys<CompEvent_Operation, Struct_Operation>
{
    [Injected] private readonly Comp_DataMgr? comp_Data = null;

    protected override void Execute(in Struct_Operation action)
    {
        var isWithoutServer = comp_Data!.Kind.Process is E_ProcessType.Editor or E_ProcessType.Built_In;
        if (!isWithoutServer && action.eOpCnt is not (E_OpCount.Single or E_OpCount.Double))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM(action.eOpCnt));
            return;
        }
        if (action.pos is not { Length: > 0 } positions || (!isWithoutServer && positions.Length < (int)action.eOpCnt))
        {
            Fail(action, ErrorMsgEnum.OUT_OF_BOUNDARY(action.pos?.Length ?? 0));
            return;
        }
        var frame = BattleScheduler.singleton.NextAFPS + 1; // two logic frames after the current one
        if (!isWithoutServer)
        {
            var target = positions[(int)action.eOpCnt - 1]; // the last of one or two positions
            var request = new MSG_REQUEST_PLAYER_ACTION
            {
                BattleId = comp_Data.battleID,
                PlayerId = comp_Data.ownerUID,
                Fps = frame,
                ConfigerId = action.markID,
                Type = action.eOpType,
                TPosX = Thousandths(target.X),
                TPosY = Thousandths(target.Z),
            };
            if (action.eOpCnt == E_OpCount.Double)
            {
                request.PosX = Thousandths(positions[0].X);
                request.PosY = Thousandths(positions[0].Z);
            }
            Send(request);
        }
        if (isWithoutServer || comp_Data.eCombatType.IsAnticipated()) // in some kinds of battles, the client doesn't wait for the server's confirmation
        {
            BattleScheduler.TransferOperationData(comp_Data.battleID, new ST_ACTION
            {
                PlayerId = comp_Data.ownerUID,
                Fps = frame,
                ConfigId = action.markID,
                Type = action.eOpType,
                TPosX = Thousandths(positions[0].X), // the client only creates actions with one position
                TPosY = Thousandths(positions[0].Z),
            });
        }
    }

    /// <summary>Converts a coordinate to thousandths, in which the server and the battle rules count.</summary>
    private static int Thousandths(float value) => (int)(value * GridMath.kFloatMultiple);
}
