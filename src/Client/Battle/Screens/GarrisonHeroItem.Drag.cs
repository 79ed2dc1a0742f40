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
/// The hero goes where the finger takes his card. Out of the card he is seen as he will land, cell by cell, with the enemy whom he
/// will attack. The field decides whether he can land there, then the battle itself; only then he fights.
/// </content>
public sealed partial class GarrisonHeroItem
{
    /// <summary>Points from where the finger was put down: from the first on the field counts, at the second the card is gone.</summary>
    private const float _leaves = 100;
    private const float _hasLeft = 120;

    private static readonly Plane _ground = new(Vector3.UnitY, 0);

    /// <summary>The hero and his soldiers as they will land.</summary>
    private Actor? _preview;
    private Actor? _dragEffect;
    private Actor? _rangeEffect;
    private Vector2 _iconPlace;
    private bool _isOutside;

    /// <summary>The enemy with the mark, or -1.</summary>
    private int _target = -1;
    private int _frames;

    /// <summary>The field has taken the hero, or not.</summary>
    public void OnLetGo(bool isTaken, Vector3 place)
    {
        if (!isTaken)
        {
            ReturnPreview(false);
            return;
        }
        data.Selected = false;
        data.CanOperate = false;
        ShowPreview(false);
        _preview!.Transform.Position = place;
        Sys_BevAgent.Play(SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, BevID.Hero_Landing), 0, targetPos: place);
        BattleInfoPanel.TellField(data);
    }

    /// <summary>The battle has taken him, or not.</summary>
    public void OnAnswered(bool isTaken)
    {
        data.CanOperate = true;
        data.eStatus.OnNext(isTaken ? E_Status.BattleIn : data.Waiting);
    }

    protected override void LateFrame()
    {
        if (_panel.Dragged == this && _isOutside && _frames++ % 2 == 0 && BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE)
        {
            BattleScheduler.NewEventEntityWith<CompEvent_LockTarget>().structs.Add(new()
            {
                point = _preview!.Transform.Position,
                tblID = data.army.UnitDatas[0].tableId,
                star = data.army.UnitDatas[0].star,
                onFinished = found => MarkTarget(_panel.Dragged == this && found is { IsSuccess: true, Obj: int enemy } ? enemy : -1),
            });
        }
    }

    private void FollowFinger()
    {
        var finger = img_HeroIcon.Owner.AddComponent<EventTrigger>();
        finger.Add(PointerRole.BeginDrag, _ => BeginDrag());
        finger.Add(PointerRole.Drag, Drag);
        finger.Add(PointerRole.EndDrag, _ => EndDrag());
    }

    /// <summary>The hero goes there without a finger.</summary>
    internal void LandAt(Vector3 place)
    {
        BeginDrag();
        if (_panel.Dragged == this)
        {
            _preview!.Transform.Position = place;
            _isOutside = true;
            EndDrag();
        }
    }

    internal void BeginDrag()
    {
        if (!data.CanOperate || _panel.Dragged != null || data.eStatus.Value is not (E_Status.Active or E_Status.Select))
        {
            return;
        }
        data.Selected = true;
        _panel.SetOperation(data, 1);
        _panel.Dragged = this;
        _iconPlace = img_HeroIcon.RectTransform.AnchoredPosition;
        _isOutside = false;
        _frames = 0;
        ShowPreview(true);
        _preview!.Transform.LocalScale = default;
        Sys_DataMgr.Get_CompOperation()!.groupObj = _preview;
    }

    internal void Drag(PointerEvent finger)
    {
        if (_panel.Dragged != this)
        {
            return;
        }
        var distance = Vector2.Distance(finger.Position, finger.PressPosition);
        _isOutside |= distance >= _leaves;
        if (!_isOutside)
        {
            return;
        }
        var point = Card.FromScreen(finger.Position);
        var size = Math.Clamp((_hasLeft - distance) / (_hasLeft - _leaves), 0, 1);
        img_HeroIcon.Transform.LocalPosition = new Vector3(point, 0);
        img_HeroIcon.Transform.LocalScale = new Vector3(size);
        if (FindPlace(finger.Position) is { } place)
        {
            _preview!.Transform.Position = place;
            _preview.Transform.LocalScale = new Vector3(1 - size);
        }
    }

    /// <summary>Whether he lands is found out by the field, which hears of the finger after this.</summary>
    internal void EndDrag()
    {
        if (_panel.Dragged != this)
        {
            return;
        }
        _panel.Dragged = null;
        if (!_isOutside)
        {
            Sys_DataMgr.Get_CompOperation()!.groupObj = null; // he was seen nowhere yet: the finger says where
        }
        MarkTarget(-1);
        img_HeroIcon.RectTransform.AnchoredPosition = _iconPlace;
        img_HeroIcon.Transform.LocalScale = Vector3.One;
    }

    /// <summary>
    /// On the player's own ground under the finger; everywhere else beside the nearest of his buildings that has room for a hero. Null beyond
    /// the field: there he stays where he was seen last.
    /// </summary>
    private Vector3? FindPlace(Vector2 finger)
    {
        var sight = Camera.Main!.ScreenToRay(finger);
        if (!sight.Meets(_ground, out var distance) || Sys_InputOperation.GetGridInfo(sight.At(distance)) is not { } cell)
        {
            return null;
        }
        var own = _panel.Battle.ownerUID;
        var found = MapData.CheckGridValid(cell, own) ? cell : BesideNearestPlot(sight.At(distance), own);
        return found == null ? null : Sys_InputOperation.PlaceOn(found);
    }

    private static MapGridData? BesideNearestPlot(Vector3 point, ulong own)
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

    private void MarkTarget(int enemy)
    {
        if (enemy != _target)
        {
            Mark(_target, E_BuffBevOp.Remove);
            Mark(enemy, E_BuffBevOp.Add);
            _target = enemy;
        }

        static void Mark(int enemy, E_BuffBevOp operation)
        {
            if (enemy > 0)
            {
                var next = BattleScheduler.singleton.NextAFPS;
                BattleScheduler.AddTriggerAction(new TriggerData_BuffAction(enemy, next, next + 1,
                    new() { markID = enemy, eBuffType = E_BuffType.beLocked, eBuffOp = operation, eBuffDir = 1 }));
            }
        }
    }

    private void ShowPreview(bool isDragged)
    {
        if (_preview == null)
        {
            _preview = new SceneObject("Preview", new Transform()).AddComponent<Actor>();
        }
        _preview.Owner.SetActive(true);
        _preview.Transform.LocalScale = Vector3.One;
        foreach (var unit in data.army.UnitDatas)
        {
            unit.model = unit.model == null ? Rent(unit.tableId, E_Entity.Hero, _preview.Transform) : unit.model;
            if (unit.model != null)
            {
                unit.model.Owner.SetActive(true); // at home he stood on his building before the battle
                unit.model.Transform.SetParent(_preview.Transform, false);
                unit.model.Transform.LocalPosition = default;
                unit.model.Transform.LocalEulerAngles = new Vector3(0, Utility.Get_RotAngleY_ByDir((short)data.army.Dir), 0);
                unit.model.Transform.LocalScale = new Vector3(BattleLook.FigureSize);
                SetStill(unit.model, true);
            }
        }
        if (isDragged)
        {
            _dragEffect = _dragEffect == null ? Rent(BevID.Hero_Drag_Eft, E_Entity.Actor, _preview.Transform) : _dragEffect;
        }
        if (_rangeEffect == null && EntryRange() is > 0 and var range)
        {
            _rangeEffect = Rent(BevID.Rune_Range_Tint, E_Entity.Actor, _preview.Transform);
            _rangeEffect.Tell(ring => ring.Transform.LocalScale = new Vector3(range));
        }
    }

    /// <param name="keepsModels">They fight now.</param>
    private void ReturnPreview(bool keepsModels)
    {
        if (_preview == null)
        {
            return;
        }
        if (Sys_DataMgr.Get_CompOperation() is { } operation && operation.groupObj == _preview)
        {
            operation.groupObj = null; // the next touch of the field says where
        }
        Return(ref _dragEffect);
        Return(ref _rangeEffect);
        foreach (var unit in data.army.UnitDatas.Where(static unit => unit.model != null))
        {
            SetStill(unit.model!, false);
            if (!keepsModels && !unit.created && !unit.used)
            {
                Sys_ActorPoolMgr.ReturnActor(unit.model!);
                unit.model = null;
            }
        }
        _preview.Owner.SetActive(false);

        static void Return(ref Actor? effect)
        {
            Sys_ActorPoolMgr.ReturnActor(effect);
            effect = null;
        }
    }

    /// <summary>How far a skill reaches that the hero uses as he lands; 0 without one.</summary>
    private float EntryRange()
    {
        const int onEntry = 2;
        const float unit = 0.00067f;
        var tables = SchemeMgr.singleton;
        var hero = tables.GetHeroInfoMgr().GetHeroInfo(data.army.configId, data.army.Star);
        var talents = tables.GetBreakLvInfoMgr().GetBreakLvInfo(data.army.configId, data.army.breakLv)?.TalentList ?? [];
        return talents.Select(static talent => talent.TalentId).Prepend(hero?.aHeroStarInfo.Skill ?? 0)
            .Select(skill => tables.GetSkillInfoMgr().GetSkillInfo(skill))
            .FirstOrDefault(static skill => skill?.TriggerType == onEntry)?.RangeValue * unit ?? 0;
    }

    private static void SetStill(Actor model, bool isStill)
    {
        model.Owner.GetComponentInChildren<Animator>().Tell(motion => motion.Speed = isStill ? 0 : 1);
        model.Owner.GetOrAddComponent<Player_PlanarShadow>().Stealthing = isStill;
    }
}
