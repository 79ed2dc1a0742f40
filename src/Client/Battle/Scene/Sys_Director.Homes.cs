using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle;

/// <content>
/// The part for islands. <see cref="ColliderPerform"/> shows how they collide. <see cref="RotPlayerHome"/> and <see cref="DirPlayerHome"/> turn and move an
/// island before the battle, <see cref="SelectedSrc"/> does both.
/// </content>
public sealed partial class Sys_Director
{
    /// <summary>Distance from the point of collision up to which the shock is visible, in world units.</summary>
    private const float _shockRadius = 28;

    /// <summary>Plots and heroes that are jumping. A second jump would begin in the air, and therefore also end there.</summary>
    private readonly HashSet<Transform> _jumping = [];

    private void OnHomesCollide(BattleMessageEnum.OnHomesCollide message)
    {
        if (comp_Data?.roleDatas.ContainsKey(message.playerID) == true)
        {
            BattleLook.ShowCollision(message.colidePos);
            var curve = comp_Data.tweenCurveLib?.GetCurve("Battle", "BlockCollide");
            ColliderPerform(Sys_DataMgr.Get_HomeEntity(message.playerID), message.colidePos, curve);
            ColliderPerform(Sys_DataMgr.Get_HomeEntity(comp_Data.homeDics[E_Direction.Middle].playerID), message.colidePos, curve); // the attacked island
        }
    }

    /// <summary>Makes an island's buildings and heroes near the collision jump.</summary>
    private void ColliderPerform(Entity home, Vector3 center, Curve? curve)
    {
        if (home.Get<Comp_HomeNode>() is not { } node)
        {
            return;
        }
        foreach (var entity in Sys_DataMgr.Get_Entities(node.buildingMarkIDs, E_Entity.Build).Concat(Sys_DataMgr.Get_Entities(node.heroMarkIDs, E_Entity.Hero)))
        {
            if (entity.Get<Comp_ActorNode>() is not { } actor || !GetYShake(center, actor.actorTrans.Pos, out var rise, out var delay, out var duration))
            {
                continue;
            }
            var identity = entity.Get<Comp_Entity>()!;
            var nextFrame = BattleScheduler.singleton.NextAFPS;
            BattleScheduler.AddTriggerAction(new TriggerData_Delay(identity.MarkID, beginFps: nextFrame, endFps: nextFrame + 1, new Struct_Delay
            {
                delayTime = delay,
                chainLinkedPar = 1, // normal speed
                onFinished = _ =>
                {
                    // A building jumps together with its plot.
                    var jumping = identity.eEntity == E_Entity.Hero ? entity : Sys_DataMgr.Get_Entity(identity.ParentMarkID, E_Entity.Plot);
                    var jumpingNode = jumping.Get<Comp_ActorNode>()?.actorTrans.uTransform;
                    if (jumpingNode != null && _jumping.Add(jumpingNode))
                    {
                        var jump = jumpingNode.TweenLocalPosition(axis: 1, jumpingNode.LocalPosition.Y + rise, duration); // axis 1 is y
                        jump.OnKill(() => _jumping.Remove(jumpingNode));
                        if (curve == null)
                        {
                            jump.SetLoops(2, LoopKind.BackAndForth);
                        }
                        else
                        {
                            jump.SetEase(curve);
                        }
                    }
                },
            }));
        }
    }

    /// <summary>
    /// Returns how high something jumps when islands collide, and its delay and duration in seconds. Returns false if it is too far away to
    /// jump.
    /// </summary>
    private static bool GetYShake(Vector3 collision, Vector3 position, out float rise, out float delay, out float duration)
    {
        const float maxRise = 0.75f;
        const float maxDelay = 0.2f;
        const float maxDuration = 0.6f;
        var distance = Vector3.Distance(collision, position);
        var angle = float.DegreesToRadians((3.2f * distance) - 0.4f); // from 0 degrees at the collision to 90 at the edge of the shock
        rise = MathF.Max(0, maxRise * MathF.Cos(angle));
        delay = MathF.Max(0, maxDelay * MathF.Sin(angle));
        duration = MathF.Max(0, maxDuration * MathF.Cos(angle));
        return distance <= _shockRadius;
    }

    /// <summary>Turns the front of a player's island to the enemy, then moves the island to the chosen side.</summary>
    private void Prepare_SelectDir(BattleMessageEnum.Prepare_SelectDir message)
    {
        if (comp_Data == null || !comp_Data.roleDatas.TryGetValue(Sys_DataMgr.Get_Battle_PlayerID(comp_Data.battleID, message.userID), out var role))
        {
            throw new InvalidOperationException("不存在当前玩家"); // "The player doesn't exist"
        }
        var side = (E_Direction)message.dir;
        SelectedSrc(role, side, GetDeltaRota(role.angle, side), () => message.completedAction?.Invoke((short)role.dir, role.angle));
    }

    /// <summary>Turns an island and moves it to the side that the player has selected. Then calls the callback.</summary>
    private void SelectedSrc(RoleData role, E_Direction side, int angle, Action onDone) => RotPlayerHome(role, angle, () => DirPlayerHome(role, side, onDone));

    /// <summary>Returns by how many degrees an island has to turn so that its front faces the middle.</summary>
    /// <param name="angle">Degrees by which the island is turned now.</param>
    /// <param name="side">The side from which the island will face the middle. It moves there after the turn.</param>
    private static int GetDeltaRota(int angle, E_Direction side)
    {
        if (side == E_Direction.Middle)
        {
            return 180; // not used at present: players only choose one of the four outer sides
        }
        var angleToMiddle = 540 - (90 * (int)side); // Left: 360, Up: 270, Right: 180, Down: 90
        return angleToMiddle - angle;
    }

    /// <summary>Turns a player's island before the battle, then calls the callback.</summary>
    /// <param name="angle">Degrees by which the island turns.</param>
    private void RotPlayerHome(RoleData role, int angle, Action onDone)
    {
        if (angle % 360 == 0)
        {
            onDone();
            return;
        }
        role.angle += angle;
        // Each building reports its arrival. The callback is called when all buildings but one have arrived.
        var buildings = role.Armies.Values.Count(static army => army.eEntity == E_Entity.Build);
        var neededReports = Math.Max(buildings - 1, 1);
        Disposables.Add(MessageBroker.Default.Receive<BattleMessageEnum.RotateOverOnlyForPrepare>().Skip(neededReports - 1).Take(1).Subscribe(_ => onDone()));
        BattleScheduler.singleton.RequestBattle_ChangePlayerAngle(role.battlePlayerTmpID, angle);
    }

    /// <summary>Moves a player's island to another side before the battle, and calls the callback when the island is there.</summary>
    private void DirPlayerHome(RoleData role, E_Direction side, Action onDone)
    {
        if (role.dir == side)
        {
            onDone();
            return;
        }
        Disposables.Add(MessageBroker.Default.Receive<BattleMessageEnum.BattlePrepare_SelectDirOver>().Take(1).Subscribe(_ =>
        {
            role.dir = side;
            onDone();
        }));
        BattleScheduler.singleton.RequestBattle_ChangePlayerDir(role.battlePlayerTmpID, (int)side);
    }
}
