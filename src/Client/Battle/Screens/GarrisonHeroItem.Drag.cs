using BattleServerMsg;
using Vantor.Battle;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Game.Map;
using Vantor.Render;
using static Vantor.UI.Battle.HeroCardStatus;

namespace Vantor.UI.Battle;

/// <content>
/// The part that lets the player drag a hero from the card onto the field. During the drag, transparent models of the hero stand at the landing place,
/// and a sign shows which enemy the hero will attack. When the finger is lifted, <see cref="Sys_InputOperation"/> sends the hero to these models.
/// The hero fights after both the field and the battle rules have accepted it.
/// </content>
public sealed partial class GarrisonHeroItem
{
    /// <summary>How far the finger has to move until the hero appears on the field, in screen points.</summary>
    private const float _appearDistance = 100;

    /// <summary>How far the finger has to move until the card's picture has disappeared, in screen points.</summary>
    private const float _vanishDistance = 120;

    // When the models of the hero are shown on the field.
    private const int _duringDrag = 1;
    private const int _afterDrop = 0;

    private static readonly Plane _ground = new(Vector3.UnitY, 0);

    /// <summary>The parent of the models of the hero and the soldiers, at the place where they will land.</summary>
    private Actor? groupObj;

    /// <summary>Whether the models in <see cref="groupObj"/> are shown on the field.</summary>
    private bool created;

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

    /// <summary>Puts the picture back into the card. Models that are already on the field stay until it is known whether the hero lands.</summary>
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
            Return_Afterglow(data.army.UnitDatas, returnMember: true); // the finger hardly moved, so the hero was never shown on the field
        }
    }

    protected override void LateFrame()
    {
        if (IsDragged)
        {
            Draging_LockTarget();
        }
    }

    /// <summary>Selects the hero and shows the models. Does nothing while another hero is dragged, or if this one can't be sent.</summary>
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
        var group = Rent_Afterglow(_duringDrag, data.army.UnitDatas);
        if (BattleInfoPanel.comp_Op is { } operation)
        {
            operation.groupObj = group; // when the finger is lifted, the hero lands where these models are
        }
        if (group.Transform.DeepFindChild("body") is var body && body != null)
        {
            // The invisible entity at which effects are shown follows the hero's body.
            _panel.helper.Pos = body.Position;
            _panel.helper.SetParent(body);
            _panel.helper.IsActive = true;
        }
        group.Transform.LocalScale = default; // the models grow while the card's picture shrinks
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
        data.Selected = false;
        data.CanOperate = false;
        if (!created)
        {
            Rent_Afterglow(_afterDrop, members).Transform.Position = message.pos;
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

    /// <summary>Returns a pooled model; null outside of battles.</summary>
    private static Actor? Rent_Member(int tblID, int level, E_Entity kind) => Sys_ActorPoolMgr.GetPool(tblID, kind, level: level)?.Rent();

    /// <summary>Shows the "afterglow": transparent models of the hero and the soldiers, where they will land.</summary>
    /// <param name="sourceType"><see cref="_duringDrag"/> or <see cref="_afterDrop"/>.</param>
    private Actor Rent_Afterglow(int sourceType, List<BattleUnitData> members)
    {
        groupObj = groupObj == null ? new SceneObject("Group(Suppprt)", new Transform()).AddComponent<Actor>() : groupObj;
        var group = groupObj.Transform;
        group.LocalScale = Vector3.One;
        group.Owner.SetActive(true);
        foreach (var unit in members)
        {
            unit.model = unit.model == null ? Rent_Member(unit.tableId, level: 0, E_Entity.Hero) : unit.model;
            if (unit.model != null)
            {
                unit.model.Transform.SetParent(group, false);
                unit.model.Transform.LocalPosition = default;
                unit.model.Transform.LocalEulerAngles = new Vector3(0, Utility.Get_RotAngleY_ByDir((short)data.army.Dir), 0);
                unit.model.Transform.LocalScale = new Vector3(BattleLook.FigureSize);
                unit.model.Owner.SetActive(true); // it may be hidden, if it stood beside a building before the battle
            }
        }
        CreateDurationEffectBegin(members);
        if (sourceType == _duringDrag)
        {
            _panel.dragEft = Hang(_panel.dragEft, BevID.Hero_Drag_Eft, default);
        }
        if (IsEntrySkillOrTalent(out var scale))
        {
            _panel.skillRangeEft = Hang(_panel.skillRangeEft, BevID.Rune_Range_Tint, Vector3.UnitY);
            _panel.skillRangeEft.IfThere(ring => ring.Transform.LocalScale = scale);
        }
        created = true;
        return groupObj;

        Actor? Hang(Actor? effect, int id, Vector3 at)
        {
            effect = effect == null ? Rent_Member(id, level: 0, E_Entity.Actor) : effect;
            effect.IfThere(effect =>
            {
                effect.Transform.SetParent(group, false);
                effect.Transform.LocalPosition = at;
                effect.Owner.SetActive(true);
            });
            return effect;
        }
    }

    /// <summary>Hides the transparent models that <see cref="Rent_Afterglow"/> has shown.</summary>
    /// <param name="returnMember">Whether to return the models to their pools; false if the entities on the field use them now.</param>
    private void Return_Afterglow(List<BattleUnitData> members, bool returnMember)
    {
        if (!created || groupObj == null)
        {
            return;
        }
        created = false;
        if (BattleInfoPanel.comp_Op is { } operation && operation.groupObj == groupObj)
        {
            operation.groupObj = null; // the next touch of the field decides where to land
        }
        Hide(_panel.skillRangeEft);
        Hide(_panel.dragEft);
        foreach (var unit in members.Where(static unit => unit.model != null))
        {
            SetFrozen(unit.model!, isFrozen: false);
            var isNeeded = unit.created || unit.used; // the unit is on the field with this model, or will appear there in some frames
            if (returnMember && !isNeeded)
            {
                Sys_ActorPoolMgr.ReturnActor(unit.model!);
                unit.model = null;
            }
        }
        groupObj.Transform.Position = default;
        groupObj.Transform.LocalScale = Vector3.One;
        groupObj.Owner.SetActive(false);

        void Hide(Actor? effect) => effect.IfThere(effect =>
        {
            effect.Transform.SetParent(itemRect, false);
            effect.Owner.SetActive(false);
        });
    }

    /// <summary>Whether the hero uses a skill or a talent when landing. The scale is for the ring that shows its range.</summary>
    private bool IsEntrySkillOrTalent(out Vector3 scale)
    {
        const int entryTrigger = 2; // trigger type of skills that act when their hero lands
        const float scalePerRange = 0.00067f; // the tables count ranges in thousandths
        var tables = SchemeMgr.singleton;
        var talents = tables.GetBreakLvInfoMgr().GetBreakLvInfo(data.army.configId, data.army.breakLv)?.TalentList ?? [];
        var skill = talents.Select(static talent => talent.TalentId).Prepend(data.heroInfo?.aHeroStarInfo.Skill ?? 0)
            .Select(skill => tables.GetSkillInfoMgr().GetSkillInfo(skill))
            .FirstOrDefault(static skill => skill?.TriggerType == entryTrigger);
        scale = new Vector3((skill?.RangeValue ?? 0) * scalePerRange);
        return skill != null;
    }

    /// <summary>Makes the models motionless and transparent, until <see cref="Return_Afterglow"/> is called.</summary>
    private static void CreateDurationEffectBegin(List<BattleUnitData> members) => members.ForEach(static unit => unit.model.IfThere(static model => SetFrozen(model, isFrozen: true)));

    /// <summary>Plays the effect for the landing of the hero and the soldiers. Doesn't change their models.</summary>
    private void CreateDurationEffectEnd(List<BattleUnitData> members)
    {
        var visible = members.FindAll(static unit => unit.model != null);
        _panel.helper.Pos = visible.Aggregate(Vector3.Zero, static (sum, unit) => sum + unit.model!.Transform.Position) / members.Count;
        _panel.helper.IsActive = true;
        Sys_BevAgent.Play(SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, BevID.Hero_Landing), _panel.helperMarkID, onEnd: (_, _) => HideHelper());
    }

    /// <summary>Hides the invisible entity at which effects are shown, until it is needed again.</summary>
    private void HideHelper()
    {
        if (_panel.item_Hero != null)
        {
            _panel.helper.SetParent(_panel.item_Hero.Transform);
            _panel.helper.IsActive = false;
        }
    }

    /// <summary>Makes a model motionless and transparent, or normal again.</summary>
    private static void SetFrozen(Actor model, bool isFrozen)
    {
        model.Owner.GetComponentInChildren<Animator>().IfThere(motion => motion.Speed = isFrozen ? 0 : 1);
        model.Owner.GetOrAddComponent<Player_PlanarShadow>().Stealthing = isFrozen;
    }
}
