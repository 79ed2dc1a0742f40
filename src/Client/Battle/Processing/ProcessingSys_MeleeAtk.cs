using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>A strike: one effect at the fighter, and another one where he hits. The action ends when he does.</summary>
public sealed class ProcessingSys_MeleeAtk : ProcessingSys<CompEvent_MeleeAtk, Struct_MeleeAtk>
{
    protected override void Execute(in Struct_MeleeAtk action)
    {
        if (action.castMarkID <= 0 || action.recMarkID <= 0)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID);
            return;
        }
        ShowEffect(action.castTblID, action.castMarkID, action.castIsHang, action.castHangPoint, action.castDestroyTime, null);
        var strike = action;
        BattleScheduler.NewEventEntityWith<CompEvent_Delay>().structs.Add(new() { delayTime = action.duration, chainLinkedPar = 1, onFinished = _ => Land(strike) });
    }

    private static void Land(Struct_MeleeAtk strike)
    {
        if (FindPoint(strike.recMarkID, strike.recHangPoint) is { } to)
        {
            var from = FindPoint(strike.castMarkID, strike.castHangPoint) ?? to; // he may have fallen meanwhile
            var point = ProcessingSys_RayCastPos.Meet(from, to, FindActor(strike.recMarkID)?.actorTrans.uTransform);
            ShowEffect(strike.recTblID, strike.recMarkID, strike.recIsHang, strike.recHangPoint, strike.recDestroyTime, point);
        }
        Done(strike);
    }

    /// <param name="place">Null for the hang point.</param>
    private static void ShowEffect(int tableId, int ownerId, bool isHung, E_HangPoint point, float seconds, Vector3? place)
    {
        if (tableId < 1)
        {
            return;
        }
        var markId = Utility.GetActorID();
        BattleScheduler.NewEventEntityWith<CompEvent_Create>().structs.Add(new()
        {
            eFunction = E_Entity.Actor,
            markID = markId,
            tblID = tableId,
            ownerMarkID = ownerId,
            isHang = isHung,
            eHangPoint = point,
            enable = true,
            offset = place is { } hit && FindPoint(ownerId, point) is { } usual ? hit - usual : default,
            onFinished = made =>
            {
                if (made.IsSuccess)
                {
                    ProcessingSys_DestroyEntity.OrderLater(markId, seconds); // also one that has no time of its own
                }
            },
        });
    }
}
