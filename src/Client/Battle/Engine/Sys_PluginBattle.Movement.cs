using Vantor.Battle.Animations;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.BattleEngine;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <content>
/// The part that shows movement: heroes walk and jump, buildings turn with their island, and islands fly in. A message says in which logic frame a
/// movement begins (<c>fps</c>), and by which it should be over (<c>endFps</c>).
/// </content>
public sealed partial class Sys_PluginBattle
{
    private const float _cellSize = BaseGrid.CellSize;
    /// <summary>Movements over a shorter distance than this, in world units, are ignored.</summary>
    private const float _minDistance = 0.00001f;
    // Values of a message's moveTag.
    private const int _walk = 0;
    private const int _jump = 1;

    /// <summary>Distance over which an attacking island flies in, in world units.</summary>
    private const float _approachDistance = 80;

    /// <summary>The share of the flight after which an island collides with another one.</summary>
    private const float _collisionShare = 0.8f;

    /// <summary>Converts milliseconds to seconds. The result is at least the length of a tick.</summary>
    private static float ClampDuration(int milliseconds) => Math.Max(milliseconds, BattleScheduler.singleton.CSliceTime) / 1000f;

    /// <summary>Converts coordinates of the battle rules, in thousandths, to a position in the scene.</summary>
    private static Vector3 WorldPoint(int x, int y) => new Vector3(x, 0, y) / GridMath.kFloatMultiple;

    private void OnMsgLogic_MoveEntity(BMSG_ENTITY_MOVE message)
    {
        if (message.id < 1)
        {
            return;
        }
        switch ((E_Entity)message.type)
        {
            case E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon:
                HeroMove(Sys_DataMgr.Get_Entity(message.id, E_Entity.eNull), message); // eNull: of any kind
                break;
            case E_Entity.Build:
                RotateBuilding(Sys_DataMgr.Get_Entity(message.id, E_Entity.Build), message);
                break;
            case E_Entity.Home when message.dir == message.NewDir: // the island sets out, and flies towards the middle
                MoveHome_BattleRuntime(message);
                break;
            case E_Entity.Home:
                MoveHome_Prepare(message);
                break;
        }
    }

    /// <summary>Lets a hero, soldier or summoned unit walk or jump.</summary>
    private static void HeroMove(Entity unit, BMSG_ENTITY_MOVE message)
    {
        if (unit.Get<Comp_BattleUnit>() is not { } battleUnit)
        {
            return;
        }
        var isFighting = BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE;
        var newIsland = message.value; // 0 if the unit stays on its island
        if (isFighting && battleUnit.marchingType == E_MarchingType.Ground && newIsland != 0)
        {
            BattleScheduler.AddTriggerAction(new TriggerData_SetParent(message.id, message.fps, message.endFps, new Struct_SetParent
            {
                markID = message.id,
                parentID = newIsland,
                onFinished = _ => unit.Get<Comp_Movement>()?.landId = newIsland,
            }));
        }
        var position = unit.Get<Comp_ActorNode>()?.actorTrans.Pos ?? default;
        var offset = WorldPoint(message.TargetX, message.TargetY); // the target is given relative to the position
        if (offset.Length() < _minDistance || message.moveTag is not (_walk or _jump))
        {
            return;
        }
        var duration = ClampDuration(message.time);
        if (message.moveTag == _jump)
        {
            Jump(unit, message, position + offset, duration);
            return;
        }
        if (isFighting)
        {
            BattleScheduler.AddTriggerAction(new TriggerData_AnimBridge(message.id, message.fps, message.endFps, new Struct_AnimBridge
            {
                markID = message.id,
                eAnimState = E_AnimState.Move,
                animData = new MoveData(offset.Length() / duration / _cellSize, BaseAnimModule.MoveTrigger),
                isOccupy = true, // replaces the previous animation
            }));
        }
        BattleScheduler.AddTriggerAction(new TriggerData_Movement(message.id, message.fps, message.endFps, new Struct_Movement
        {
            markID = message.id,
            eEntity = unit.Get<Comp_Entity>()!.eEntity,
            eTPCalMethod = E_TPCalMethod.Gradient, // toPos is an offset
            duration = duration,
            fromPos = WorldPoint(message.PosX, message.PosY) with { Y = position.Y },
            toPos = offset,
        }));
    }

    private static void Jump(Entity unit, BMSG_ENTITY_MOVE message, Vector3 target, float duration)
    {
        unit.Get<Comp_Movement>()?.isInAir = true;
        BattleScheduler.AddTriggerAction(new TriggerData_TweenEaseBezierPath(message.id, message.fps, message.endFps, new Struct_TweenEaseBezierPath
        {
            eFunction = E_PointMethod.Static_Pos,
            markID = message.id,
            targetPos = target,
            eEaseType = Ease.InQuad,
            duration = duration,
            eHangPoint = E_HangPoint.Bottom,
            pointCnt = 100,
            // x is the share of the way, y the height compared with the length of the jump.
            ctrlP_1 = new Vector3(0.4f, 0.3f, 0),
            ctrlP_2 = new Vector3(0.9f, 0.3f, 0),
            onFinished = result =>
            {
                if (unit.Get<Comp_Movement>() is not { } movement)
                {
                    return;
                }
                movement.isInAir = false;
                if (result.IsSuccess)
                {
                    // Stores the island of the unit's player, even if the unit has jumped to another one. This does no harm: landId is only read
                    // while islands fly in.
                    movement.landId = unit.Get<Comp_Subjection>()?.playerID ?? movement.landId;
                    movement.speed = 0;
                    movement.targetPos = target;
                    unit.Get<Comp_ActorNode>()?.actorTrans.Pos = target;
                }
            },
        }));
    }

    /// <summary>Moves a building to its new place when its island turns.</summary>
    private static void RotateBuilding(Entity building, BMSG_ENTITY_MOVE message)
    {
        if (building.Get<Comp_Entity>() is not { } identity)
        {
            return;
        }
        building.Get<Comp_BattleUnit>()?.curDir = (E_Direction)message.NewDir;
        BattleScheduler.AddTriggerAction(new TriggerData_SetPosition(identity.ParentMarkID, message.fps, message.endFps, new Struct_SetPosition
        {
            eFunction = E_PositionType.ByAdd, // the value is an offset from the old place
            markID = identity.ParentMarkID, // the plot, which carries the building
            value = WorldPoint(message.TargetX, message.TargetY),
            onFinished = result =>
            {
                if (result.IsSuccess)
                {
                    MessageBroker.Default.Publish(new BattleMessageEnum.RotateOverOnlyForPrepare { curMarkID = identity.MarkID });
                }
            },
        }));
    }

    /// <summary>Moves an island to another side of the field, before it sets out.</summary>
    private void MoveHome_Prepare(BMSG_ENTITY_MOVE message)
    {
        var side = (E_Direction)message.NewDir;
        if (!comp_Data.roleDatas.TryGetValue(message.playerId, out var role) || role.dir == side)
        {
            return;
        }
        BattleScheduler.AddTriggerAction(new TriggerData_SetPosition(message.id, message.fps, message.endFps, new Struct_SetPosition
        {
            eFunction = E_PositionType.ByAdd, // the value is an offset from the old place
            markID = message.id,
            value = new Vector3(message.PosX, 0, message.PosY) * _cellSize,
            onFinished = result =>
            {
                if (result.IsSuccess)
                {
                    comp_Data.ChangeHomeDir(role.dir, side);
                    role.dir = side;
                    foreach (var army in role.Armies.Values)
                    {
                        army.Dir = side;
                    }
                    MessageBroker.Default.Publish(new BattleMessageEnum.BattlePrepare_SelectDirOver { homeMarkID = message.id });
                }
            },
        }));
    }

    /// <summary>Shows how an island flies in until it collides with the one in the middle.</summary>
    private void MoveHome_BattleRuntime(BMSG_ENTITY_MOVE message)
    {
        var side = (E_Direction)message.dir;
        // message.value is negative for a movement to the left or down.
        var shift = side is E_Direction.Middle or E_Direction.Up or E_Direction.Down ? WorldPoint(0, message.value) : WorldPoint(message.value, 0);
        var duration = ClampDuration(message.time);
        var role = comp_Data.roleDatas.GetValueOrDefault(message.playerId);
        var (oldPosition, middle) = (Vector3.Zero, Vector3.Zero);
        if (role != null && FindCoreCell(role, side) is { } oldCell && FindCoreCell(role, E_Direction.Middle) is { } middleCell)
        {
            oldPosition = MapFight.GetInstance().GetMapPosition(oldCell.x, oldCell.y);
            middle = MapFight.GetInstance().GetMapPosition(middleCell.x, middleCell.y);
        }
        var to = oldPosition + shift;
        // The island doesn't fly in from its old position, but always from the same distance.
        var from = to + (MathKit.Normalize(oldPosition - middle) * _approachDistance);
        var contact = Vector3.Zero;

        BattleScheduler.AddTriggerAction(new TriggerData_SetPosition(message.id, message.fps, message.fps + 1, new Struct_SetPosition
        {
            eFunction = E_PositionType.ByOverlay, // the value is the new position, not an offset
            markID = message.id,
            value = from,
            onFinished = _ =>
            {
                ShowIsland(message.id);
                var request = new BattleMessageEnum.RefreshMapData { playerId = message.id, deltaPos = to - from };
                request.OnResp(answer => // the map answers with the point where the islands will collide
                {
                    if (answer is Vector3 point)
                    {
                        contact = point;
                        MoveCameraToCollision(role, point, from, to, duration);
                    }
                });
                MessageBroker.Default.Publish(request);
            },
        }));
        // The flight begins one frame later, when the island is at its starting point.
        BattleScheduler.AddTriggerAction(new TriggerData_EaseMove(message.id, NextFrame, NextFrame + 1, new Struct_TweenEaseMove
        {
            markID = message.id,
            eFunction = E_TargetType.LineSegment,
            animCurve = comp_Data.tweenCurveLib?.GetCurve("Battle", "HomeMove"),
            duration = duration,
            points = [from, to],
            needSetToFirst = true, // starts at the first point
            onFinished = result =>
            {
                if (result.IsSuccess)
                {
                    UpdateCarriedHeroes(message.id);
                }
            },
        }));
        RunLater(duration * _collisionShare, message.id, message.fps, message.endFps, () => Collide(message.id, role, contact));
    }

    private static void ShowIsland(int islandId)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.SetEntityVisible { markID = islandId, visible = true, eEntity = (short)E_Entity.Home });
    }

    /// <summary>Asks for the camera to show the point where the island will collide.</summary>
    private void MoveCameraToCollision(RoleData? role, Vector3 contact, Vector3 from, Vector3 to, float duration)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.HomeCollideCamMove
        {
            collidePos = contact,
            fromPos = from,
            toPos = to,
            duration = duration,
            userID_A = role?.userID ?? 0,
            userID_B = comp_Data.homeDics[E_Direction.Middle].userID,
        });
    }

    /// <summary>Updates the stored positions of the heroes whom a moving island has carried along.</summary>
    private static void UpdateCarriedHeroes(int islandId)
    {
        foreach (var hero in Sys_DataMgr.Get_AllEntity(E_Entity.Hero))
        {
            if (hero.Get<Comp_Movement>() is { } movement && movement.landId == islandId && hero.Get<Comp_ActorNode>() is { } actor)
            {
                movement.targetPos = actor.actorTrans.Pos;
            }
        }
    }

    /// <summary>Shakes the camera and announces that the islands have collided.</summary>
    private void Collide(int islandId, RoleData? role, Vector3 contact)
    {
        var message = new BattleMessageEnum.OnHomesCollide { playerID = islandId, colidePos = contact, eCombatType = comp_Data.eCombatType };
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Battle_Prepare_MoveOver, 0, message);
        MessageBroker.Default.Publish(message);
        PlayBehaviour(BevID.OnCollide_CameraEft, islandId, islandId);

        if (role == null)
        {
            return;
        }
        var opponent = comp_Data.ownerUID == comp_Data.targetUID ? comp_Data.initiatorUID : comp_Data.targetUID;
        var isFurtherPlayer = role.userID != opponent && role.userID != comp_Data.ownerUID;
        if (isFurtherPlayer)
        {
            MessageBroker.Default.Publish(new BattleMessageEnum.NewPlayerIntoBattle { uID = role.userID, pID = role.battlePlayerTmpID });
        }
    }
}
