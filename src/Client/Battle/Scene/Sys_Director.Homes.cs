using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle;

/// <content>Homes turn to the side from which they attack, and strike against each other.</content>
public sealed partial class Sys_Director
{
    private const string _heightSetting = "_CollideCamHeight";
    private const int _usualHeight = 80;
    private const float _pitch = 45;

    /// <summary>From a camera that looks down at 45 degrees to the point that it sees, by its height.</summary>
    private const float _distancePerHeight = 1.414f;

    /// <summary>The shock is felt so far from the point where homes meet.</summary>
    private const float _shockRadius = 28;

    /// <summary>No farther than this from the point where homes meet, however large they are.</summary>
    private const float _aside = 14;

    private int CamHeight => UserDataManager.GetInstance().GetInt(_heightSetting,
        comp_Data?.SettingConfigs.GetValueOrDefault(_heightSetting) is { } config ? Utility.GetNumberValue(config) : _usualHeight);

    /// <summary>The player's own choice is kept for the next battle. From how far he has looked at his target before doesn't count.</summary>
    private void SaveCamHeight(float height)
    {
        if (comp_Data is { ePattern: E_Pattern.Battle, Kind: { FightsByItself: false, HasRounds: false } } && BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE)
        {
            UserDataManager.GetInstance().SetInt(_heightSetting, (int)height);
        }
    }

    private void OnHomesCollide(BattleMessageEnum.OnHomesCollide message)
    {
        if (comp_Data?.roleDatas.ContainsKey(message.playerID) == true)
        {
            BattleLook.ShowMeeting(message.colidePos);
            var curve = comp_Data.tweenCurveLib?.GetCurve("Battle", "BlockCollide");
            ColliderPerform(Sys_DataMgr.Get_HomeEntity(message.playerID), message.colidePos, curve);
            ColliderPerform(Sys_DataMgr.Get_HomeEntity(comp_Data.homeDics[E_Direction.Middle].playerID), message.colidePos, curve);
        }
    }

    /// <summary>Everything on a home jumps: what is nearest first, and highest.</summary>
    private static void ColliderPerform(Entity home, Vector3 center, Curve? curve)
    {
        if (home.Get<Comp_HomeNode>() is not { } node)
        {
            return;
        }
        foreach (var thing in Sys_DataMgr.Get_Entities(node.buildingMarkIDs, E_Entity.Build).Concat(Sys_DataMgr.Get_Entities(node.heroMarkIDs, E_Entity.Hero)))
        {
            if (thing.Get<Comp_ActorNode>() is not { } actor || !GetYShake(center, actor.actorTrans.Pos, out var rise, out var delay, out var duration))
            {
                continue;
            }
            var known = thing.Get<Comp_Entity>()!;
            var next = BattleScheduler.singleton.NextAFPS;
            BattleScheduler.AddTriggerAction(new TriggerData_Delay(known.MarkID, next, next + 1, new Struct_Delay
            {
                delayTime = delay,
                chainLinkedPar = 1,
                onFinished = _ =>
                {
                    // A building jumps with its ground.
                    var jumping = known.eEntity == E_Entity.Hero ? thing : Sys_DataMgr.Get_Entity(known.ParentMarkID, E_Entity.Plot);
                    var place = jumping.Get<Comp_ActorNode>()?.actorTrans.uTransform;
                    if (place != null)
                    {
                        var jump = place.TweenLocalPosition(1, place.LocalPosition.Y + rise, duration);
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

    private static bool GetYShake(Vector3 from, Vector3 to, out float rise, out float delay, out float duration)
    {
        var distance = Vector3.Distance(from, to);
        var angle = float.DegreesToRadians((3.2f * distance) - 0.4f);
        rise = MathF.Max(0, 0.75f * MathF.Cos(angle));
        delay = MathF.Max(0, 0.2f * MathF.Sin(angle));
        duration = MathF.Max(0, 0.6f * MathF.Cos(angle));
        return distance <= _shockRadius;
    }

    /// <summary>The camera goes to where two homes are about to meet.</summary>
    private void HomeCollideCamMove(BattleMessageEnum.HomeCollideCamMove message)
    {
        if (comp_Data is not { Kind: { FightsByItself: false, IsPicture: false } kind } ||
            (message.userID_A != comp_Data.ownerUID && message.userID_B != comp_Data.ownerUID && !kind.HasRounds && kind.Process != E_ProcessType.PVP))
        {
            return;
        }
        var markId = Sys_DataMgr.Get_MainCamera_MarkID(out var entity);
        var camera = entity.Get<Comp_ActorNode>()?.actorTrans.uTransform;
        if (camera == null)
        {
            return;
        }
        var seen = Utility.GetCameraLookPoint(camera.Owner, _pitch);
        var (target, height) = kind.HasRounds ? SeeAll(message, camera.Owner.GetComponent<Camera>()!) : (MiddleOf(message) + BattleLook.RoomAbove, CamHeight);
        var next = BattleScheduler.singleton.NextAFPS;
        BattleScheduler.AddTriggerAction(new TriggerData_EaseMove(markId, next, next + 1, new Struct_TweenEaseMove
        {
            markID = markId,
            eFunction = E_TargetType.LineSegment,
            animCurve = comp_Data.tweenCurveLib?.GetCurve("Battle", "CamMove"),
            duration = message.duration,
            points = [camera.Position, target + (MathKit.Normalize(camera.Position - seen) * height * _distancePerHeight)],
        }));
    }

    /// <summary>Both castles are to be seen, with the front between them; rather that of the enemy, whose heroes' cards else hide it.</summary>
    private Vector3 MiddleOf(BattleMessageEnum.HomeCollideCamMove message)
    {
        const float enemy = 0.8f;
        if (CoreOf(message.userID_A) is not { } coming || CoreOf(message.userID_B) is not { } standing)
        {
            return message.collidePos;
        }
        var way = Vector3.Lerp(coming + message.toPos - message.fromPos, standing, message.userID_A == comp_Data!.ownerUID ? enemy : 1 - enemy) - message.collidePos;
        way.Y = 0;
        return message.collidePos + (way * MathF.Min(1, _aside / MathF.Max(way.Length(), 0.01f)));
    }

    /// <summary>
    /// A home that is attacked from several sides, with the castles of all who come: between the bars above and the heroes' cards below,
    /// and from no farther than that takes. Each enemy stands as far from it as the one who lands next.
    /// </summary>
    private (Vector3 Target, float Height) SeeAll(BattleMessageEnum.HomeCollideCamMove message, Camera camera)
    {
        const float highest = 160;
        const float above = 0.5f; // parts of half the picture, from its middle
        const float below = 0.34f;
        const float beside = 0.85f;
        if (CoreOf(message.userID_B) is not { } home || CoreOf(message.userID_A) is not { } standing || comp_Data!.TryGetRoleData(message.userID_A) is not { } coming)
        {
            return (message.collidePos, CamHeight);
        }
        var way = (standing + message.toPos - message.fromPos - home) with { Y = 0 };
        var seen = comp_Data.homeDics.Where(static side => side.Key != E_Direction.Middle && side.Value.playerID != 0)
            .Select(side => Vector3.Transform(way, Rotations.FromEuler(0, AngleOf(side.Key) - AngleOf(coming.dir), 0)))
            .Append(way).Append(Vector3.Zero)
            .Select(place => (X: Vector3.Dot(place, camera.Transform.Right), Y: Vector3.Dot(place, camera.Transform.Up), Z: Vector3.Dot(place, camera.Transform.Forward))).ToList();

        // What is nearer to the camera lies farther from the picture's middle: each castle says how far back the camera must be for it.
        var half = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        var (up, down, aside) = (above * half, below * half, beside * half * camera.Aspect);
        var (top, bottom) = (seen.Max(place => place.Y - (up * place.Z)), seen.Min(place => place.Y + (down * place.Z)));
        var (right, left) = (seen.Max(place => place.X - (aside * place.Z)), seen.Min(place => place.X + (aside * place.Z)));
        var z = MathF.Min((bottom - top) / (up + down), (left - right) / (2 * aside));
        var eye = (camera.Transform.Right * ((left + right) / 2)) + (camera.Transform.Up * ((top + bottom + ((up - down) * z)) / 2)) + (camera.Transform.Forward * z);
        var target = home + eye + (camera.Transform.Forward * eye.Y * _distancePerHeight);
        var height = Math.Clamp(eye.Y, CamHeight, highest);
        return (target, height);

        static float AngleOf(E_Direction side) => Utility.Get_RotAngleY_ByDir((short)side);
    }

    private Vector3? CoreOf(ulong userId) => Sys_DataMgr.Get_HomeEntity(Sys_DataMgr.Get_Battle_PlayerID(comp_Data!.battleID, userId)).Get<Comp_HomeNode>() is { } home
        ? Sys_DataMgr.Get_Entity(home.coreBuildinMarkID, E_Entity.Build).Get<Comp_ActorNode>()?.actorTrans.Pos : null;

    /// <summary>Before the battle: the player's home turns its front to the enemy, then goes to its side.</summary>
    private void Prepare_SelectDir(BattleMessageEnum.Prepare_SelectDir message)
    {
        if (comp_Data == null || !comp_Data.roleDatas.TryGetValue(Sys_DataMgr.Get_Battle_PlayerID(comp_Data.battleID, message.userID), out var role))
        {
            throw new InvalidOperationException("不存在当前玩家");
        }
        var side = (E_Direction)message.dir;
        RotPlayerHome(role, GetDeltaRota(role.angle, side), () => DirPlayerHome(role, side, () => message.completedAction?.Invoke((short)role.dir, role.angle)));
    }

    /// <returns>Degrees by which a home has to turn.</returns>
    private static int GetDeltaRota(int angle, E_Direction side) => side == E_Direction.Middle ? 180 : 540 - angle - (90 * (int)side);

    private void RotPlayerHome(RoleData role, int angle, Action whenDone)
    {
        if (angle % 360 == 0)
        {
            whenDone();
            return;
        }
        role.angle += angle;
        var buildings = Math.Max(role.Armies.Values.Count(static army => army.eEntity == E_Entity.Build) - 1, 1);
        Disposables.Add(MessageBroker.Default.Receive<BattleMessageEnum.RotateOverOnlyForPrepare>().Skip(buildings - 1).Take(1).Subscribe(_ => whenDone()));
        BattleScheduler.singleton.RequestBattle_ChangePlayerAngle(role.battlePlayerTmpID, angle);
    }

    private void DirPlayerHome(RoleData role, E_Direction side, Action whenDone)
    {
        if (role.dir == side)
        {
            whenDone();
            return;
        }
        Disposables.Add(MessageBroker.Default.Receive<BattleMessageEnum.BattlePrepare_SelectDirOver>().Take(1).Subscribe(_ =>
        {
            role.dir = side;
            whenDone();
        }));
        BattleScheduler.singleton.RequestBattle_ChangePlayerDir(role.battlePlayerTmpID, (int)side);
    }
}
