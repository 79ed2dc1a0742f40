using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <content>
/// The part for nodes that place, turn and move entities, and for those that move the camera. Each method turns a node into the action that carries it
/// out. An <see cref="E_HangPoint"/> is a point of an entity's model, such as its top. The parameter "eFunction" is the node's option: for example,
/// whether an entity moves to a point or to another entity.
/// </content>
public sealed partial class InternalProcessSys
{
    /// <summary>Length of a movement, in world units, that is assumed if only its speed is known.</summary>
    private const float _defaultDistance = 16;

    private void Process_SetParent(CompEvent_InternalNode node) => _factory.Add<CompEvent_SetParent, Struct_SetParent>(new()
    {
        markID = ReadEntity(node, "executor"),
        parentID = ReadEntity(node, "recipient"),
        onFinished = node.onFinished,
    });

    private void Process_SetPosition(CompEvent_InternalNode node) => _factory.Add<CompEvent_SetPosition, Struct_SetPosition>(new()
    {
        eFunction = Read<E_PositionType>(node, "eFunction"),
        markID = ReadEntity(node, "executor"),
        startMarkID = ReadEntity(node, "begin"),
        endMarkID = ReadEntity(node, "end"),
        eBeginHang = Read<E_HangPoint>(node, "bHang"),
        eEndHang = Read<E_HangPoint>(node, "eHang"),
        value = ReadVector(node, "value"),
        eSpace = Read<E_Space>(node, "eSpace"),
        onFinished = node.onFinished,
    });

    private void Process_SetRotation(CompEvent_InternalNode node) => _factory.Add<CompEvent_SetRotation, Struct_SetRotation>(new()
    {
        eFunction = Read<E_RotationType>(node, "eFunction"),
        markID = ReadEntity(node, "executor"),
        turnToID = ReadEntity(node, "turnTo"),
        turnTime = Read<float>(node, "turnTime"),
        value = ReadVector(node, "value"),
        eSpace = Read<E_Space>(node, "eSpace"),
        onFinished = node.onFinished,
    });

    /// <summary>Changes the size of an entity, for example to the size of a part of another entity.</summary>
    private void Process_SetScale(CompEvent_InternalNode node)
    {
        var entityAndPart = (Read<string>(node, "referenceName") ?? "").Split('|');
        _factory.Add<CompEvent_SetScale, Struct_SetScale>(new()
        {
            eFunction = Read<E_ScaleType>(node, "eFunction"),
            markID = ReadEntity(node, "executor"),
            referMarkID = GetExecutorId(node, Read<E_Executor>(node, "reference"), entityAndPart[0]),
            referPath = entityAndPart.ElementAtOrDefault(1),
            scale = ReadVector(node, "scale"),
            onFinished = node.onFinished,
        });
    }

    /// <summary>Draws a line from an entity to another one, such as a ray or a lightning bolt.</summary>
    private void Process_SetLineRender(CompEvent_InternalNode node) => _factory.Add<CompEvent_SetLineRender, Struct_SetLineRender>(new()
    {
        eFunction = Read<E_SetLineType>(node, "eFunction"),
        markID = ReadEntity(node, "executor"),
        targetID = ReadEntity(node, "recipient"),
        showTime = Read<float>(node, "showTime"),
        eHangPoint = Read<E_HangPoint>(node, "eHangPoint"),
        pointCnt = Read<int>(node, "pointCnt"),
        ctrlP_1 = ReadVector(node, "ctrlP_1"),
        ctrlP_2 = ReadVector(node, "ctrlP_2"),
        onFinished = node.onFinished,
    });

    /// <summary>Moves an entity to a point or to another entity.</summary>
    private void Process_TweenEaseMove(CompEvent_InternalNode node)
    {
        var function = Read<E_TargetType>(node, "eFunction");
        _factory.Add<CompEvent_TweenEaseMove, Struct_TweenEaseMove>(new()
        {
            eFunction = function,
            markID = ReadEntity(node, "executor"),
            targetID = ReadEntity(node, "recipient"),
            lookAtTarget = Read<bool>(node, "lookAtTarget"),
            useMeshRaycast = Read<bool>(node, "useMeshRaycast"),
            eEaseType = Read<Ease>(node, "eEaseType"),
            animCurve = ReadCurve(node),
            duration = ReadMovementDuration(node),
            points = [function == E_TargetType.Pos ? ReadVector(node, "targetPos") : Vector3.Zero],
            eCalMethod = function == E_TargetType.Pos ? Read<E_TPCalMethod>(node, "eCalMethod") : E_TPCalMethod.Fixed, // whether the point is a position or an offset
            eHangPoint = Read<E_HangPoint>(node, "eHangPoint"),
            onFinished = node.onFinished,
        });
    }

    private void Process_TweenEaseBezierPath(CompEvent_InternalNode node)
    {
        var function = Read<E_PointMethod>(node, "eFunction");
        _factory.Add<CompEvent_TweenEaseBezierPath, Struct_TweenEaseBezierPath>(new()
        {
            eFunction = function,
            markID = ReadEntity(node, "executor"),
            targetID = ReadEntity(node, "recipient"),
            targetPos = function == E_PointMethod.Static_Pos ? ReadVector(node, "targetPos") : Vector3.Zero,
            eEaseType = Read<Ease>(node, "eEaseType"),
            animCurve = ReadCurve(node),
            duration = ReadMovementDuration(node),
            eLookAtMode = Read<E_LookAtMode>(node, "eLookAtMode"),
            eHangPoint = Read<E_HangPoint>(node, "eHangPoint"),
            pointCnt = Read<int>(node, "pointCnt"),
            eRandomType = Read<E_RandomType>(node, "eRandomType"),
            limitVector = ReadVector(node, "limitVector"), // how far the control points of a random curve are scattered
            ctrlP_1 = function == E_PointMethod.Random ? Vector3.Zero : ReadVector(node, "ctrlP_1"),
            ctrlP_2 = function == E_PointMethod.Random ? Vector3.Zero : ReadVector(node, "ctrlP_2"),
            onFinished = node.onFinished,
        });
    }

    private void Process_TweenShake(CompEvent_InternalNode node) => _factory.Add<CompEvent_TweenShake, Struct_TweenShake>(new()
    {
        eFunction = Read<E_ShakeType>(node, "eFunction"),
        markID = ReadEntity(node, "executor"),
        eEaseType = Read<Ease>(node, "eEaseType"),
        animCurve = ReadCurve(node),
        duration = Read<float>(node, "duration"),
        strength = Read<float>(node, "strength"),
        randomness = Read<float>(node, "randomness"),
        vibrato = Read<int>(node, "vibrato"),
        fadeOut = Read<bool>(node, "fadeOut"),
        onFinished = node.onFinished,
    });

    /// <summary>Moves the camera to an entity.</summary>
    private void Process_CamGazeTo(CompEvent_InternalNode node) => _factory.Add<CompEvent_CamGazeTo, Struct_CamGazeTo>(new()
    {
        targetMarkID = ReadEntity(node, "target"),
        gazeTime = Read<float>(node, "gazeTime"),
        onFinished = node.onFinished,
    });

    /// <summary>Shakes the camera.</summary>
    private void Process_CameraMotion(CompEvent_InternalNode node) => _factory.Add<CompEvent_CameraMotion, Struct_CameraMotion>(new()
    {
        markID = Utility.GetActorID(), // a new number that identifies this shake
        axis_X = Read<float>(node, "axis_X"),
        axis_Z = Read<float>(node, "axis_Z"),
        animSpeed = Read<float>(node, "animSpeed"),
        duration = Read<float>(node, "duration"),
        priority = Math.Clamp(Read<int>(node, "priority"), 1, 4), // 1 is the most important
        onFinished = node.onFinished,
    });

    /// <summary>Returns the curve by which a movement speeds up and slows down; null if the node names none.</summary>
    private Curve? ReadCurve(CompEvent_InternalNode node) =>
        comp_Data?.tweenCurveLib?.GetCurve(Read<string>(node, "groupName") ?? "", Read<string>(node, "curveName") ?? "");

    /// <summary>Returns the duration of a movement in seconds.</summary>
    private static float ReadMovementDuration(CompEvent_InternalNode node)
    {
        const float almostZero = 0.001f;
        var seconds = GetDuration(node, index: 0); // for the first recipient
        return MathF.Abs(seconds) >= almostZero ? seconds : _defaultDistance / MathF.Max(Read<float>(node, "moveSpeed"), almostZero);
    }
}
