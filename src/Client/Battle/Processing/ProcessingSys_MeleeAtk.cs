using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Shows a blow, with one effect at the attacker and another at the target. The present behaviours don't use this.</summary>
public sealed class ProcessingSys_MeleeAtk : ProcessingSys<CompEvent_MeleeAtk, Struct_MeleeAtk>
{
    protected override void Execute(in Struct_MeleeAtk action)
    {
        if (action.castMarkID <= 0 || action.recMarkID <= 0)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.castMarkID <= 0 ? action.castMarkID : action.recMarkID));
            return;
        }
        new Blow(action).Begin();
    }

    /// <summary>A blow in progress. It continues even if the behaviour that it belongs to is interrupted.</summary>
    private sealed class Blow(Struct_MeleeAtk action)
    {
        /// <summary>Entity id of the effect at the attacker; -1 for none.</summary>
        private int castActorID = -1;

        /// <summary>Entity id of the effect at the target; -1 for none.</summary>
        private int recActorID = -1;

        /// <summary>The point where the blow meets the target's body; null while it isn't known.</summary>
        private Vector3? hitPos;

        /// <summary>Starts the blow. The effect at the target is created now, but stays hidden until the blow lands.</summary>
        public void Begin()
        {
            if (action.castTblID >= 1)
            {
                castActorID = Utility.GetActorID();
                Create(castActorID, action.castTblID, action.castMarkID, action.castIsHang, action.castHangPoint, isSeen: true, OnCastShown);
            }
            if (action.recTblID >= 1)
            {
                recActorID = Utility.GetActorID();
                Create(recActorID, action.recTblID, action.recMarkID, action.recIsHang, action.recHangPoint, isSeen: false, null);
            }
            BattleScheduler.NewEventEntityWith<CompEvent_RayCastPos>().structs.Add(new()
            {
                casterID = action.castMarkID,
                fromPoint = action.castHangPoint,
                recipientID = action.recMarkID,
                toPoint = action.recHangPoint,
                outName = "MeleeAtkPoint", // a name for the point, which OnPointFound ignores
                onFinished = OnPointFound,
            });
            ProcessingSys_Delay.CallAfter(action.duration, OnLanded);
        }

        /// <summary>Creates the effect at the attacker or at the target.</summary>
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

        private void OnCastShown(FinishedCallBackParams result)
        {
            if (result.IsSuccess)
            {
                ProcessingSys_DestroyEntity.DestroyAfter(castActorID, action.castDestroyTime); // at once if no time is given
            }
        }

        private void OnPointFound(FinishedCallBackParams result) => hitPos = result.Obj is (string, Vector3 point) ? point : null;

        /// <summary>Shows the effect at the target, where the blow meets the body.</summary>
        private void OnLanded(FinishedCallBackParams _)
        {
            if (recActorID > 0)
            {
                if (hitPos is { } point)
                {
                    BattleScheduler.NewEventEntityWith<CompEvent_SetPosition>().structs.Add(new()
                    {
                        eFunction = E_PositionType.ByOverlay, // moves the effect to exactly this point
                        markID = recActorID,
                        value = point,
                        eSpace = E_Space.World,
                        onFinished = ShowTargetEffect,
                    });
                }
                else
                {
                    ShowTargetEffect(default);
                }
            }
            Done(action);
        }

        private void ShowTargetEffect(FinishedCallBackParams _) =>
            BattleScheduler.NewEventEntityWith<CompEvent_Enable>().structs.Add(new()
            {
                markID = recActorID,
                enable = true,
                onFinished = OnTargetEffectShown,
            });

        private void OnTargetEffectShown(FinishedCallBackParams shown)
        {
            if (shown.IsSuccess)
            {
                ProcessingSys_DestroyEntity.DestroyAfter(recActorID, action.recDestroyTime);
            }
        }
    }
}
