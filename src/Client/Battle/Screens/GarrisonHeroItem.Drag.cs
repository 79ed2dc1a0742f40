using BattleServerMsg;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Game.Map;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <content>
/// The part that lets the player drag a hero from the card onto the field. While the finger moves, the field shows a preview: transparent models of the hero
/// and the soldiers, where they will land. The methods stand in the order of a drag. None of them sends the hero: when the finger is lifted,
/// <see cref="Sys_InputOperation"/> does this, and answers with a message.
/// </content>
public sealed partial class GarrisonHeroItem
{
    /// <summary>How far the finger has to move until the preview appears on the field, in screen points.</summary>
    private const float _appearDistance = 100;

    /// <summary>How far the finger has to move until the card's picture has disappeared, in screen points.</summary>
    private const float _vanishDistance = 120;

    /// <summary>Whether this card's hero is being dragged. The panel's <c>s_DragTemp</c> describes the current drag of any card.</summary>
    private bool IsDragged => _panel.s_DragTemp.dragArmyID == data.army.ArmyId;

    /// <summary>Begins a drag. The tutorial also calls this.</summary>
    public void OnBeginDrag(PointerEvent finger) => BeginDrag();

    /// <summary>Selects the hero and creates the preview, if the hero can be sent.</summary>
    private void BeginDrag()
    {
        ref var drag = ref _panel.s_DragTemp;
        var isOtherDragged = drag.dragArmyID != 0 && !IsDragged;
        if (isOtherDragged || data.eStatus.Value is not (E_Status.Active or E_Status.Select))
        {
            return;
        }
        data.Selected = true;
        BattleInfoPanel.SetOperation(data, BattleInfoPanel.Dragged);
        var picturePosition = IsDragged ? drag.beginDragRectPos : new Vector3(img_HeroIcon.RectTransform.AnchoredPosition, 0);
        drag = new()
        {
            dragArmyID = data.army.ArmyId,
            beginDragRectPos = picturePosition,
            lastDragPos = picturePosition, // replaced by a position on the field as soon as the finger is there
        };
        var preview = ShowPreview(_duringDrag);
        if (BattleInfoPanel.comp_Op is { } operation)
        {
            operation.groupObj = preview; // Sys_InputOperation sends the hero to where this object is
        }
        if (preview.Transform.DeepFindChild("body") is var body && body != null)
        {
            ShowHelperAt(body);
        }
        preview.Transform.LocalScale = default; // the preview grows while the card's picture shrinks
    }

    /// <summary>Attaches the helper, an invisible entity at which effects are shown, to the hero's body.</summary>
    private void ShowHelperAt(Transform body)
    {
        _panel.helper.Pos = body.Position;
        _panel.helper.SetParent(body);
        _panel.helper.IsActive = true;
    }

    /// <summary>Moves the card's picture along with the finger, and the preview to where the hero would land.</summary>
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
        var pictureSize = Math.Clamp((_vanishDistance - drag.dragDist) / (_vanishDistance - _appearDistance), 0, 1);
        img_HeroIcon.Transform.LocalPosition = new Vector3(itemRect.FromScreen(finger.Position), 0);
        img_HeroIcon.Transform.LocalScale = new Vector3(pictureSize);
        if (FindLandingPosition(finger.Position) is { } position)
        {
            drag.lastDragPos = groupObj!.Transform.Position = position; // groupObj is the preview
            groupObj.Transform.LocalScale = new Vector3(1 - pictureSize);
        }
    }

    /// <summary>Called when the finger is lifted, or when the touch was interrupted.</summary>
    public void OnEndDrag(PointerEvent finger)
    {
        if (finger.IsCancelled)
        {
            CancelDrag();
            return;
        }
        EndDrag();
    }

    /// <summary>Puts the picture back into the card. Doesn't hide a preview on the field, because the hero may land there.</summary>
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
        groupObj.IfThere(static preview => preview.Transform.LocalScale = Vector3.One);
        HideHelper();
        var hasReachedField = drag.dragingOutDist;
        if (!hasReachedField)
        {
            HidePreview();
        }
    }

    /// <summary>Cancels the drag, so that the hero isn't sent. Returns false if this hero isn't being dragged.</summary>
    internal bool CancelDrag()
    {
        if (!IsDragged)
        {
            return false;
        }
        BattleInfoPanel.Unselect(data); // also ends the drag
        return true;
    }

    /// <summary>Drags the hero to a position on the field, without a finger. Only for the tutorial, which also makes <see cref="Sys_InputOperation"/> send the hero.</summary>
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

    /// <summary>Called when the player has dropped a hero or tapped the field. The message says whether the hero can land there.</summary>
    private void OnClientResult(BattleMessageEnum.OperationClientResult message)
    {
        if (message.armyId != data.army.ArmyId)
        {
            return;
        }
        if (!message.result)
        {
            HidePreview();
            return;
        }
        data.Selected = false;
        data.CanOperate = false;
        if (!IsPreviewShown)
        {
            // Shows the preview until the battle rules have answered. After a drag, deselecting the hero has hidden it.
            ShowPreview(_afterDrop).Transform.Position = message.pos;
        }
        PlayLandingEffect();
        BattleInfoPanel.PublishSelection(data);
    }

    /// <summary>Called when the battle rules have accepted or refused the hero.</summary>
    private void OnServerResult(BattleMessageEnum.OperationServerResult message)
    {
        if (message.eOpType != (short)PLAYER_ACTION_TYPE.EReleaseHero || message.armyId != data.army.ArmyId)
        {
            return;
        }
        var isAccepted = message.eResult == 0;
        data.CanOperate = !_panel.IsDefeated;
        data.eStatus.OnNext(isAccepted ? E_Status.BattleIn : IdleStatus); // also hides the preview
        var isNoneDragged = _panel.s_DragTemp.dragArmyID < 1;
        if (data.eStatus.Value == E_Status.Active && isNoneDragged)
        {
            data.Selected = true;
            BattleInfoPanel.SetOperation(data, BattleInfoPanel.Clicked);
        }
    }

    // During a drag, a sign marks the enemy that the hero would attack first.

    protected override void LateFrame()
    {
        if (IsDragged)
        {
            Draging_LockTarget();
        }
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

    /// <summary>Moves the sign to the enemy that was found; removes it if there is none.</summary>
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

    /// <summary>Adds the sign to an enemy, or removes it.</summary>
    private void SetLockTargetOperation(int tgtMarkID, E_BuffBevOp operation) => BattleScheduler.AddTriggerAction(GetLockTargetData(tgtMarkID, operation));

    /// <summary>Returns the action that adds or removes the sign; null for no enemy.</summary>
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

    /// <summary>Returns where a hero lands if the finger is at this position; null if the hero can't land.</summary>
    private Vector3? FindLandingPosition(Vector2 finger)
    {
        if (Camera.Main!.ScreenToGround(finger) is not { } point || Sys_InputOperation.GetGridInfo(point) is not { } cellBelowFinger)
        {
            return null;
        }
        var userId = _panel.Battle.ownerUID;
        var landingCell = Sys_InputOperation.FindCellBesideBuilding(cellBelowFinger, point); // the same cell if no building blocks it
        var isFreeOwnGround = landingCell != null && MapData.CheckGridValid(landingCell, userId);
        if (!isFreeOwnGround)
        {
            landingCell = FindCellOnNearestPlot(point, userId);
        }
        return landingCell == null ? null : Sys_InputOperation.PositionOn(landingCell);
    }

    /// <summary>Returns the landing cell on the player's closest plot, the ground of a building; null if heroes can't land on any plot.</summary>
    private static MapGridData? FindCellOnNearestPlot(Vector3 point, ulong userId)
    {
        var (nearest, least) = (default(MapGridData), float.MaxValue);
        foreach (var plot in Sys_DataMgr.Get_AllEntity(E_Entity.Plot))
        {
            if (plot.Get<Comp_BattleUnit>() is { b_IsPlacable: true } unit && plot.Get<Comp_ActorNode>()?.actorTrans.Pos is { } middle &&
                Vector3.DistanceSquared(middle, point) is var distance && distance < least &&
                Sys_InputOperation.GetNearestValidGrid(unit.size, middle, point) is { } cell && MapData.CheckGridValid(cell, userId))
            {
                (nearest, least) = (cell, distance);
            }
        }
        return nearest;
    }
}
