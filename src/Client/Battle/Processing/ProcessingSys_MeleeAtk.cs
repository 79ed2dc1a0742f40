using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>A strike: one effect at the fighter, and another one where he hits. The action ends when he does.</summary>
public sealed class ProcessingSys_MeleeAtk : ProcessingSys<CompEvent_MeleeAtk, Struct_MeleeAtk>
{
    protected override void Execute(in Struct_MeleeAtk action)
    {
        if (action.castMarkID <= 0 || action.recMarkID <= 0)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.castMarkID <= 0 ? action.castMarkID : action.recMarkID));
            return;
        }
        new Strike(action).Begin();
    }

    /// <summary>Goes on by itself, also when the behaviour that it belongs to is broken off.</summary>
    private sealed class Strike(Struct_MeleeAtk action)
    {
        private int castActorID = -1;
        private int recActorID = -1;

        /// <summary>Where the blow meets the other's body, as he stood when it began. Null until that is known.</summary>
        private Vector3? hitPos;

        /// <summary>What is seen of the impact is there from now on, and hidden.</summary>
        public void Begin()
        {
            if (action.castTblID >= 1)
            {
                castActorID = Utility.GetActorID();
                Create(castActorID, action.castTblID, action.castMarkID, action.castIsHang, action.castHangPoint, true, OnCastShown);
            }
            if (action.recTblID >= 1)
            {
                recActorID = Utility.GetActorID();
                Create(recActorID, action.recTblID, action.recMarkID, action.recIsHang, action.recHangPoint, false, null);
            }
            BattleScheduler.NewEventEntityWith<CompEvent_RayCastPos>().structs.Add(new()
            {
                casterID = action.castMarkID,
                fromPoint = action.castHangPoint,
                recipientID = action.recMarkID,
                toPoint = action.recHangPoint,
                outName = "MeleeAtkPoint",
                onFinished = OnPointFound,
            });
            BattleScheduler.NewEventEntityWith<CompEvent_Delay>().structs.Add(new() { delayTime = action.duration, chainLinkedPar = 1, onFinished = OnLanded });
        }

        private static void Create(int markId, int tableId, int ownerId, bool isHung, E_HangPoint point, bool isSeen, Action<FinishedCallBackParams>? onFinished) =>
            BattleScheduler.NewEventEntityWith<CompEvent_Create>().structs.Add(new()
            {
                eFunction = E_Entity.Actor,
                markID = markId,
                tblID = tableId,
                ownerMarkID = ownerId,
                isHang = isHung,
                eHangPoint = point,
                enable = isSeen,
                onFinished = onFinished,
            });

        private void OnCastShown(FinishedCallBackParams made)
        {
            if (made.IsSuccess)
            {
                ProcessingSys_DestroyEntity.OrderLater(castActorID, action.castDestroyTime); // also one that has no time of its own
            }
        }

        private void OnPointFound(FinishedCallBackParams found) => hitPos = found.Obj is (string, Vector3 point) ? point : null;

        /// <summary>An impact whose point isn't known is seen at the other's hang point, where it was made.</summary>
        private void OnLanded(FinishedCallBackParams _)
        {
            if (recActorID > 0)
            {
                if (hitPos is { } point)
                {
                    BattleScheduler.NewEventEntityWith<CompEvent_SetPosition>().structs.Add(new() { eFunction = E_PositionType.ByOverlay, markID = recActorID, value = point, eSpace = E_Space.World, onFinished = ShowImpact });
                }
                else
                {
                    ShowImpact(default);
                }
            }
            Done(action);
        }

        private void ShowImpact(FinishedCallBackParams _) =>
            BattleScheduler.NewEventEntityWith<CompEvent_Enable>().structs.Add(new() { markID = recActorID, enable = true, onFinished = OnImpactShown });

        private void OnImpactShown(FinishedCallBackParams shown)
        {
            if (shown.IsSuccess)
            {
                ProcessingSys_DestroyEntity.OrderLater(recActorID, action.recDestroyTime);
            }
        }
    }
}
