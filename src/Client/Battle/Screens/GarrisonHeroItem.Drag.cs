using BattleServerMsg;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Game.Map;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <content>
/// The part that lets the player drag a hero from the card onto the field. <see cref="BeginDrag"/> shows the preview of the hero, and
/// <see cref="OnDraging"/> moves it along with the finger. When the finger is lifted, <see cref="EndDrag"/> puts the card in order, and
/// <see cref="Sys_InputOperation"/> sends the hero to where the preview is. Then the field answers (<see cref="OnClientResult"/>), and after it the battle
/// rules (<see cref="OnServerResult"/>).
/// </content>
public sealed partial class GarrisonHeroItem
{
    /// <summary>How far the finger has to move until the hero appears on the field, in screen points.</summary>
    private const float _appearDistance = 100;

    /// <summary>How far the finger has to move until the card's picture has disappeared, in screen points.</summary>
    private const float _vanishDistance = 120;

    private static readonly Plane _ground = new(Vector3.UnitY, 0);

    /// <summary>Whether this card's hero is being dragged. The panel's <c>s_DragTemp</c> describes the current drag; its army id is 0 for none.</summary>
    private bool IsDragged => _panel.s_DragTemp.dragArmyID == data.army.ArmyId;

    /// <summary>Begins a drag. The tutorial also calls this, even while the player can't drag.</summary>
    public void OnBeginDrag(PointerEvent finger) => BeginDrag();

    public void OnDraging(PointerEvent finger)
    {
        if (!IsDragged)
        {
            return;
        }
        ref var drag = ref _panel.s_DragTemp;
        drag.dragDist = Vector2.Distance(finger.Position, finger.PressPosition);
        drag.dragingOutDist |= drag.dragDist >= _appearDistance;
        if (!drag.dragingOutDist)
        {
            return;
        }
        var size = Math.Clamp((_vanishDistance - drag.dragDist) / (_vanishDistance - _appearDistance), 0, 1);
        img_HeroIcon.Transform.LocalPosition = new Vector3(itemRect.FromScreen(finger.Position), 0);
        img_HeroIcon.Transform.LocalScale = new Vector3(size);
        if (FindLandingPosition(finger.Position) is { } position)
        {
            drag.lastDragPos = groupObj!.Transform.Position = position;
            groupObj.Transform.LocalScale = new Vector3(1 - size);
        }
    }

    /// <summary>
    /// Ends the drag. <see cref="Sys_InputOperation"/> decides afterwards whether the hero lands. If the touch was interrupted, the hero returns.
    /// </summary>
    public void OnEndDrag(PointerEvent finger)
    {
        if (finger.IsCancelled)
        {
            CancelDrag();
            return;
        }
        EndDrag();
    }

    /// <summary>Returns the dragged hero to the card. Returns false if this hero isn't being dragged.</summary>
    internal bool CancelDrag()
    {
        if (!IsDragged)
        {
            return false;
        }
        BattleInfoPanel.Unselect(data);
        return true;
    }

    /// <summary>Sends the hero to a place without a drag by the player. Used by the tutorial.</summary>
    internal void LandAt(Vector3 position)
    {
        BeginDrag();
        if (IsDragged)
        {
            groupObj!.Transform.Position = position;
            _panel.s_DragTemp.dragingOutDist = true;
            EndDrag();
        }
    }

    /// <summary>Puts the picture back into the card. A preview that is already visible stays until it is known whether the hero lands.</summary>
    internal void EndDrag()
    {
        if (!IsDragged)
        {
            return;
        }
        var drag = _panel.s_DragTemp;
        _panel.DragTemp_Reset();
        SetLockTargetOperation(drag.tgtMarkID, E_BuffBevOp.Remove);
        img_HeroIcon.RectTransform.AnchoredPosition = new Vector2(drag.beginDragRectPos.X, drag.beginDragRectPos.Y);
        img_HeroIcon.Transform.LocalScale = Vector3.One;
        groupObj.IfThere(static group => group.Transform.LocalScale = Vector3.One);
        HideHelper();
        if (!drag.dragingOutDist)
        {
            Return_Afterglow(data.army.UnitDatas, returnMember: true); // the finger hardly moved, so the preview hasn't appeared yet
        }
    }

    protected override void LateFrame()
    {
        if (IsDragged)
        {
            Draging_LockTarget();
        }
    }

    /// <summary>Selects the hero and creates the preview. Does nothing while another hero is dragged, or if this one can't be sent.</summary>
    private void BeginDrag()
    {
        ref var drag = ref _panel.s_DragTemp;
        if ((drag.dragArmyID != 0 && !IsDragged) || data.eStatus.Value is not (E_Status.Active or E_Status.Select))
        {
            return;
        }
        data.Selected = true;
        BattleInfoPanel.SetOperation(data, BattleInfoPanel.Dragged);
        var position = IsDragged ? drag.beginDragRectPos : new Vector3(img_HeroIcon.RectTransform.AnchoredPosition, 0);
        // lastDragPos becomes a position on the field as soon as the finger is there.
        drag = new() { dragArmyID = data.army.ArmyId, beginDragRectPos = position, lastDragPos = position };
        var preview = Rent_Afterglow(_duringDrag, data.army.UnitDatas);
        if (BattleInfoPanel.comp_Op is { } operation)
        {
            operation.groupObj = preview; // when the finger is lifted, the hero lands there
        }
        if (preview.Transform.DeepFindChild("body") is var body && body != null)
        {
            // The invisible entity at which effects are shown follows the hero's body.
            _panel.helper.Pos = body.Position;
            _panel.helper.SetParent(body);
            _panel.helper.IsActive = true;
        }
        preview.Transform.LocalScale = default; // the preview grows while the card's picture shrinks
    }

    /// <summary>Finds out, every other frame, which enemy the hero would attack from the current place.</summary>
    private void Draging_LockTarget()
    {
        ref var drag = ref _panel.s_DragTemp;
        if (drag.dragingOutDist && drag.frameCnt % 2 == 0 && BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE)
        {
            drag.frameCnt = 0;
            BattleScheduler.NewEventEntityWith<CompEvent_LockTarget>().structs.Add(new()
            {
                point = drag.lastDragPos,
                tblID = data.army.UnitDatas[0].tableId,
                star = data.army.UnitDatas[0].star,
                onFinished = OnLockTarget,
            });
        }
        drag.frameCnt++;
    }

    /// <summary>Moves the target sign to the enemy that was found; removes it if there is none.</summary>
    private void OnLockTarget(FinishedCallBackParams result)
    {
        ref var drag = ref _panel.s_DragTemp;
        var target = IsDragged && drag.dragingOutDist && result is { IsSuccess: true, Obj: int enemy } ? enemy : -1;
        if (target != drag.tgtMarkID)
        {
            SetLockTargetOperation(drag.tgtMarkID, E_BuffBevOp.Remove);
            SetLockTargetOperation(target, E_BuffBevOp.Add);
            drag.tgtMarkID = target;
        }
    }

    /// <summary>Adds or removes the target sign on an enemy.</summary>
    private void SetLockTargetOperation(int tgtMarkID, E_BuffBevOp operation) => BattleScheduler.AddTriggerAction(GetLockTargetData(tgtMarkID, operation));

    /// <summary>Returns the action that adds or removes the target sign on an enemy; null for no enemy. The sign is shown in the way of a buff.</summary>
    private TriggerData_BuffAction? GetLockTargetData(int tgtMarkID, E_BuffBevOp operation)
    {
        var nextFrame = BattleScheduler.singleton.NextAFPS;
        return tgtMarkID < 1 ? null : new(tgtMarkID, nextFrame, nextFrame + 1, new()
        {
            markID = tgtMarkID,
            recipientIds = [_panel.helperMarkID],
            eBuffType = E_BuffType.beLocked,
            eBuffOp = operation,
            eBuffDir = 1, // shown like a good buff
        });
    }

    /// <summary>Called when the field has accepted or refused the hero.</summary>
    private void OnClientResult(BattleMessageEnum.OperationClientResult message)
    {
        var members = data.army.UnitDatas;
        if (message.armyId != data.army.ArmyId)
        {
            return;
        }
        if (!message.result)
        {
            Return_Afterglow(members, returnMember: true);
            return;
        }
        data.Selected = false; // also hides the preview of the drag
        data.CanOperate = false;
        if (!created)
        {
            Rent_Afterglow(_afterDrop, members).Transform.Position = message.pos; // shows a preview until the battle rules answer
        }
        CreateDurationEffectEnd(members);
        BattleInfoPanel.PublishSelection(data);
    }

    /// <summary>Called when the battle rules have accepted or refused the hero. A refused hero can be sent again at once.</summary>
    private void OnServerResult(BattleMessageEnum.OperationServerResult message)
    {
        if (message.eOpType != (short)PLAYER_ACTION_TYPE.EReleaseHero || message.armyId != data.army.ArmyId)
        {
            return;
        }
        data.CanOperate = !_panel.IsDefeated;
        data.eStatus.OnNext(message.eResult == 0 ? E_Status.BattleIn : IdleStatus);
        if (data.eStatus.Value == E_Status.Active && _panel.s_DragTemp.dragArmyID < 1)
        {
            data.Selected = true;
            BattleInfoPanel.SetOperation(data, BattleInfoPanel.Clicked);
        }
    }

    /// <summary>
    /// Returns where a hero lands if the finger is at this position. On the player's own ground, that is below the finger, or beside the building that
    /// stands there. Elsewhere, it is beside the closest of the player's buildings with room for a hero. Null outside of the field; the hero then stays at
    /// the last place.
    /// </summary>
    private Vector3? FindLandingPosition(Vector2 finger)
    {
        var ray = Camera.Main!.ScreenToRay(finger);
        if (!ray.Meets(_ground, out var distance) || Sys_InputOperation.GetGridInfo(ray.At(distance)) is not { } cellBelowFinger)
        {
            return null;
        }
        var (own, point) = (_panel.Battle.ownerUID, ray.At(distance));
        var landingCell = Sys_InputOperation.FindCellBesideBuilding(cellBelowFinger, point); // the same cell if no building covers it
        if (landingCell == null || !MapData.CheckGridValid(landingCell, own)) // not on the player's ground, or blocked
        {
            landingCell = FindCellBesideNearestBuilding(point, own);
        }
        return landingCell == null ? null : Sys_InputOperation.PositionOn(landingCell);
    }

    /// <summary>Returns the cell where a hero can land beside the closest of the player's buildings; null if there is none.</summary>
    private static MapGridData? FindCellBesideNearestBuilding(Vector3 point, ulong own)
    {
        var (nearest, least) = (default(MapGridData), float.MaxValue);
        foreach (var plot in Sys_DataMgr.Get_AllEntity(E_Entity.Plot))
        {
            if (plot.Get<Comp_BattleUnit>() is { b_IsPlacable: true } unit && plot.Get<Comp_ActorNode>()?.actorTrans.Pos is { } middle &&
                Vector3.DistanceSquared(middle, point) is var distance && distance < least &&
                Sys_InputOperation.GetNearestValidGrid(unit.size, middle, point) is { } cell && MapData.CheckGridValid(cell, own))
            {
                (nearest, least) = (cell, distance);
            }
        }
        return nearest;
    }
}
