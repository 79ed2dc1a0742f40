using Vantor.Battle.Animations;

namespace Vantor.DevTools.Behaviours;

/// <summary>An input of a node, with its default value. All values are written as text.</summary>
/// <param name="Id">The name by which battles read the input.</param>
/// <param name="Default">The default value; null if the input is left out by default.</param>
/// <param name="Options">Numbers of the node's options that use this input; empty if every option uses it.</param>
public sealed record NodeInput(string Id, string? Default, params int[] Options);

/// <summary>
/// A kind of node that behaviours can contain, such as "create an entity". Many kinds have options: numbered variants that need different inputs.
/// </summary>
/// <param name="Title">Title of the node. Names in braces are replaced with the values of these inputs, and {option} with the selected option.</param>
public sealed partial record NodeKind(E_NodeType Type, string Title, params NodeInput[] Inputs)
{
    /// <summary>The enum that names the options; null if they have only numbers, or if there are none.</summary>
    public Type? OptionEnum { get; init; }

    /// <summary>The option of a newly added node.</summary>
    public int DefaultOption { get; init; }

    /// <summary>Whether the user can choose between options. The motion of the camera has only one option so far.</summary>
    public bool HasOptions => Type != E_NodeType.CamMotion && (OptionEnum != null || Inputs.Any(static input => input.Options.Length > 0));

    /// <summary>Returns the inputs that the node has with this option.</summary>
    public IEnumerable<NodeInput> InputsOf(int option) => Inputs.Where(input => input.Options.Length == 0 || input.Options.Contains(option));

    /// <summary>Returns the kind of a node; null for the first and the last node of a behaviour.</summary>
    public static NodeKind? Find(E_NodeType type) => _kinds.GetValueOrDefault(type);

    // The rest of this file lists all kinds. For example, new("pointCnt", "50", 1) is the input "pointCnt" with the default value 50, which only option 1
    // has. A default value that begins with "_" is a placeholder, which the user replaces.
    //
    // Inputs that many kinds have:
    // - "executor" and "executorName": the entity that the node acts on. The first says how to find it, as an E_Executor: for example, the caster of the
    //   behaviour, or an entity that the behaviour has created under this name. "recipient", "owner" and others work in the same way.
    // - "eHangPoint": a point of an entity's model, as an E_HangPoint. "bHang", "eHang" and others work in the same way.
    // - "tblID": id of an effect, hero or building in its table.
    private const string _caster = nameof(E_Executor.Caster);
    private const string _recipient = nameof(E_Executor.Recipient);
    private const string _created = nameof(E_Executor.BeCreated);
    private const string _origin = "0,0,0";
    private const int _effect = (int)E_Entity.Actor; // an Actor is an effect or a missile

    /// <summary>The input for the animator's trigger. Its default value depends on the option, which is the state to show.</summary>
    private static readonly NodeInput[] _triggers =
    [
        new("trigger", BaseAnimModule.MoveTrigger, (int)E_AnimState.Move),
        new("trigger", BaseAnimModule.SkillTrigger, (int)E_AnimState.Skill),
        new("trigger", BaseAnimModule.DieTrigger, (int)E_AnimState.Die),
        new("trigger", BaseAnimModule.BuffTrigger, (int)E_AnimState.Buff),
        new("trigger", BaseAnimModule.IdleTrigger, (int)E_AnimState.Idle),
        new("trigger", BaseAnimModule.HitTrigger, (int)E_AnimState.Hit),
    ];

    /// <summary>
    /// The inputs that say how a motion speeds up and slows down. The easing 1 is <c>Linear</c>. For the easing <c>Unset</c>, "groupName" and "curveName"
    /// select a curve from the <see cref="TweenCurveLibrary"/>.
    /// </summary>
    private static readonly NodeInput[] _easing = [new("eEaseType", "1"), new("groupName", "Battle"), new("curveName", "__curve")];

    /// <summary>
    /// Creates an entity; the option says of which kind. If "eHangPoint" is None, "socketPath" names the point of the owner's model where an effect
    /// appears.
    /// </summary>
    public static readonly NodeKind CreateNode = new(E_NodeType.Create, "Create ({option}:{executorName})",
        new("tblID", "-1"), new("executorName", "__Name"), new("enable", "True"),
        new("owner", _caster, _effect), new("ownerName", "__Name", _effect),
        new("isHang", "True", _effect), new("eHangPoint", "Fire", _effect), new("socketPath", "", _effect), new("offset", _origin, _effect),
        new("autoDestroyTimer", "-1", _effect), new("isAsync", "True", _effect))
    { OptionEnum = typeof(E_Entity), DefaultOption = _effect };

    /// <summary>
    /// Waits for "delayTime" seconds. If "useDynamic" is true, waits instead for a duration that the battle sets. If "chainLinked" is true, the time
    /// passes at the behaviour's speed.
    /// </summary>
    public static readonly NodeKind DelayNode = new(E_NodeType.Delay, "Delay({delayTime})",
        new("delayTime", "0"), new("chainLinked", "False"), new("useDynamic", "False"));

    /// <summary>Shows or hides an entity.</summary>
    public static readonly NodeKind EnableNode = new(E_NodeType.Enable, "Set Enable:({enable})",
        new("executor", _created), new("executorName", "_Name"), new("enable", "True"));

    public static readonly NodeKind DestroyNode = new(E_NodeType.Destroy, "Destroy({executor}:{executorName})",
        new("executor", _created), new("executorName", "__Name"));

    public static readonly NodeKind SoundNode = new(E_NodeType.Sound, "Sound",
        new("executor", _caster), new("executorName", "_Name"), new("soundID", "-1"), new("is3D", "True"));

    /// <summary>Makes an entity move along with another one, the "recipient".</summary>
    public static readonly NodeKind SetParentNode = new(E_NodeType.SetParent, "SetParent",
        new("executor", _created), new("executorName", "_ExecutorName"),
        new("recipient", _created), new("recipientName", "_ParentName"));

    /// <summary>Draws a line between two entities for "showTime" seconds: a straight one with option 0, a curve with option 1.</summary>
    public static readonly NodeKind LineRenderNode = new(E_NodeType.LineRender, "SetLine",
        new("executor", _created), new("executorName", "_ExecutorName"),
        new("recipient", _recipient), new("recipientName", "_RecipientName"), new("eHangPoint", "Body"),
        new("showTime", "180"), new("pointCnt", "50", 1), new("ctrlP_1", _origin, 1), new("ctrlP_2", _origin, 1));

    /// <summary>
    /// Changes the size of an entity: multiplies it (option 0), sets it (1), or copies it from a part of another entity (2). "referenceName" names
    /// the entity and the part in the form "entity|part". Battles ignore "useDynamic".
    /// </summary>
    public static readonly NodeKind SetScaleNode = new(E_NodeType.SetScale, "SetScale: {option}",
        new("executor", _created), new("executorName", ""),
        new("scale", "1,1,1", 0, 1), new("useDynamic", "False", 0, 1),
        new("reference", _caster, 2), new("referenceName", "_Refer|_Path", 2))
    { OptionEnum = typeof(E_ScaleType) };

    /// <summary>
    /// Moves an entity at once: by an offset (option 0), to a position (1), to another entity (2), or to a point between two entities (3). For option 3,
    /// x of "value" is the distance from the entity "begin", and y a height that is added.
    /// </summary>
    public static readonly NodeKind SetPositionNode = new(E_NodeType.SetPosition, "SetPosition: {option}",
        new("executor", _created), new("executorName", ""),
        new("begin", _caster, 3), new("beginName", "_BeginName", 3), new("bHang", "Bottom", 3),
        new("end", _created, 2), new("end", _recipient, 3), new("endName", "_EndName", 2, 3), new("eHang", "Bottom", 2, 3),
        new("value", _origin, 0, 1, 3), new("eSpace", "Local"))
    { OptionEnum = typeof(E_PositionType) };

    /// <summary>Turns an entity: to a point (option 0), to given angles (1), or to another entity (2).</summary>
    public static readonly NodeKind SetRotationNode = new(E_NodeType.SetRotation, "Set Rotation:{option}",
        new("executor", _created), new("executorName", "_ExecutorName"),
        new("turnTo", _created, 2), new("turnToName", "_TurnToName", 2), new("turnTime", "0", 0, 2),
        new("value", _origin, 0), new("value", "1,1,1", 1), new("eSpace", "Local", 1))
    { OptionEnum = typeof(E_RotationType) };

    /// <summary>
    /// Continues only if a condition is true. Option 1 compares the numbers in the inputs "parameter" and "conditionValue"; option 0 is always true.
    /// </summary>
    public static readonly NodeKind ConditionBranchNode = new(E_NodeType.ConditionBranch, "Condition Branch",
        new("parameter", "-1", 1), new("conditionEnum", "Equal", 1), new("conditionValue", "0", 1))
    { DefaultOption = 1 };

    /// <summary>
    /// Picks at random one of the numbers in "randomSet", such as "1;2;3". With the option Weight, their chances depend on the numbers in "randomWeight".
    /// The picked number is stored as "Random".
    /// </summary>
    public static readonly NodeKind AnimRandomNode = new(E_NodeType.AnimRandom, "Anim Random:{option}",
        new("randomSet", null), new("randomWeight", null))
    { OptionEnum = typeof(E_AnimRandomType) };

    /// <summary>
    /// Starts an animation of an entity. If other nodes should start during the animation or at its end, use <see cref="DTAnimationNode"/>. No
    /// animator uses "random" yet.
    /// </summary>
    public static readonly NodeKind AnimationNode = new(E_NodeType.Animation, "Anim: {option}",
        [new("executor", _caster), .. _triggers, new("random", "-1")])
    { OptionEnum = typeof(E_AnimState) };

    /// <summary>
    /// Starts an animation like <see cref="AnimationNode"/>, but other nodes can start during the animation and at its end. "eventSet" lists the
    /// times during the animation, from 0 for its start to 1 for its end. "hashID" is the name of the animation's state in the animator.
    /// </summary>
    public static readonly NodeKind DTAnimationNode = new(E_NodeType.DTAnimation, "DTAnim: {option}",
        [new("executor", _caster), .. _triggers, new("random", "-1"), new("hashID", null), new("eventSet", null)])
    { OptionEnum = typeof(E_AnimState) };

    /// <summary>Makes an entity translucent, if "stealthEft" is true, or solid again.</summary>
    public static readonly NodeKind MaterialNode = new(E_NodeType.MaterialEffect, "MaterialEffect",
        new("executor", "eNone"), new("executorName", ""), new("stealthEft", "False"));

    /// <summary>
    /// Moves an entity in a straight line: to a position (option 0), or to another entity (1). If "eCalMethod" is Gradient instead of Fixed,
    /// "targetPos" is an offset. With "useMeshRaycast", the entity stops at the target's collider, but units have no colliders yet.
    /// </summary>
    public static readonly NodeKind EaseMoveTweenNode = new(E_NodeType.EaseMove, "Tween:EaseMove({option})",
        [new("moveSpeed", "0"), new("executor", _created), new("executorName", "__ExecutorName"),
        new("targetPos", _origin, 0), new("eCalMethod", "Fixed", 0),
        new("recipient", _recipient, 1), new("recipientName", "_RecipientName", 1), new("eHangPoint", "Fire", 1), new("useMeshRaycast", "False", 1),
        .. _easing, new("lookAtTarget", "True")])
    { OptionEnum = typeof(E_TargetType), DefaultOption = (int)E_TargetType.Entity };

    /// <summary>
    /// Makes an entity fly along a curve to another entity (options 1 and 2) or to a position (3). With option 2, "eRandomType" and "limitVector" make the
    /// curve random.
    /// </summary>
    public static readonly NodeKind EaseBezierTweenNode = new(E_NodeType.EaseBezierPath, "Tween:Ease+BezierPath",
        [new("moveSpeed", "0"), new("executor", _created), new("executorName", "__ExecutorName"),
        new("targetPos", _origin, 3),
        new("recipient", _recipient, 1, 2), new("recipientName", "__RecipientName", 1, 2), new("eHangPoint", "Fire", 1, 2),
        new("eRandomType", "eNull", 2), new("limitVector", _origin, 2),
        new("ctrlP_1", _origin, 1, 3), new("ctrlP_2", _origin, 1, 3),
        .. _easing, new("eLookAtMode", "Path"), new("pointCnt", "100")])
    { DefaultOption = (int)E_PointMethod.Static_Entity };

    /// <summary>Shakes an entity. The option says whether its rotation, position or size changes.</summary>
    public static readonly NodeKind TweenShakeNode = new(E_NodeType.TweenShake, "Tween Shake:{option}",
        [new("executor", _created), new("executorName", "_ExecutorName"), .. _easing,
        new("duration", "0"), new("strength", "1"), new("randomness", "90"), new("vibrato", "10"), new("fadeOut", "True")])
    { OptionEnum = typeof(E_ShakeType) };

    /// <summary>Publishes the name of an event as a message. Battles ignore the other inputs.</summary>
    public static readonly NodeKind PostEventNode = new(E_NodeType.PostEvent, "PostEvent:({eventName})",
        new("eventName", "_EVENT_NAME"), new("intParam", "0"), new("boolParam", "False"), new("strParam", null));

    /// <summary>
    /// Finds the point where a missile hits an entity, and stores the point under "outName". Units have no colliders yet, so the point is always
    /// "toPoint".
    /// </summary>
    public static readonly NodeKind RayCastPosNode = new(E_NodeType.RayCastPos, "RayCastPos",
        new("caster", _caster), new("fromPoint", "Body"), new("recipient", _recipient), new("toPoint", "Body"), new("outName", ""));

    /// <summary>Moves the camera to an entity.</summary>
    public static readonly NodeKind CamGazeToNode = new(E_NodeType.CamGazeTo, "CamGazeTo({targetName})",
        new("target", _caster), new("targetName", "__ExecutorName"), new("gazeTime", "0"));

    /// <summary>Shows a blow: an effect at the attacker (the inputs with "cast"), and after "duration" another at the target (those with "rec").</summary>
    public static readonly NodeKind MeleeAtkNode = new(E_NodeType.MeleeAtk, "Melee Atk",
        new("castTblID", "-1"), new("castOwner", _caster), new("castOwnerName", "__Name"),
        new("castIsHang", "True"), new("castHangPoint", "Fire"), new("castDestroyTime", "0"),
        new("duration", "0"),
        new("recTblID", "-1"), new("recOwner", _caster), new("recOwnerName", "__Name"),
        new("recIsHang", "True"), new("recHangPoint", "Fire"), new("recDestroyTime", "0"));

    /// <summary>Shakes the camera. Of several shakes, only the one with the lowest "priority" is shown.</summary>
    public static readonly NodeKind CameraMotionNode = new(E_NodeType.CamMotion, "CameraMotion({option})",
        new("duration", "0"), new("priority", "4"), new("axis_X", "0", 0), new("axis_Z", "0", 0), new("animSpeed", "0", 0))
    { OptionEnum = typeof(E_CameraMotion) };

    private static readonly Dictionary<E_NodeType, NodeKind> _kinds = new[]
    {
        CreateNode, DelayNode, EnableNode, DestroyNode, SoundNode, SetParentNode, LineRenderNode,
        SetScaleNode, SetPositionNode, SetRotationNode, ConditionBranchNode, AnimRandomNode, AnimationNode, DTAnimationNode,
        MaterialNode, EaseMoveTweenNode, EaseBezierTweenNode, TweenShakeNode, PostEventNode, RayCastPosNode, CamGazeToNode,
        MeleeAtkNode, CameraMotionNode,
    }.ToDictionary(static kind => kind.Type);

    /// <summary>Inputs whose value is the name of an enum member, with the type of the enum. The XML files contain the number instead.</summary>
    private static readonly Dictionary<string, Type> _enums = new()
    {
        ["executor"] = typeof(E_Executor),
        ["recipient"] = typeof(E_Executor),
        ["owner"] = typeof(E_Executor),
        ["begin"] = typeof(E_Executor),
        ["end"] = typeof(E_Executor),
        ["turnTo"] = typeof(E_Executor),
        ["target"] = typeof(E_Executor),
        ["caster"] = typeof(E_Executor),
        ["reference"] = typeof(E_Executor),
        ["castOwner"] = typeof(E_Executor),
        ["recOwner"] = typeof(E_Executor),
        ["eHangPoint"] = typeof(E_HangPoint),
        ["eHang"] = typeof(E_HangPoint),
        ["bHang"] = typeof(E_HangPoint),
        ["fromPoint"] = typeof(E_HangPoint),
        ["toPoint"] = typeof(E_HangPoint),
        ["castHangPoint"] = typeof(E_HangPoint),
        ["recHangPoint"] = typeof(E_HangPoint),
        ["eSpace"] = typeof(E_Space),
        ["conditionEnum"] = typeof(E_ValueCondition),
        ["eCalMethod"] = typeof(E_TPCalMethod),
        ["eRandomType"] = typeof(E_RandomType),
        ["eLookAtMode"] = typeof(E_LookAtMode),
    };

    /// <summary>Returns the value of an input for the XML files, with the number of an enum member instead of its name.</summary>
    /// <param name="input">Name of the input.</param>
    public static string ToNumber(string input, string value) =>
        _enums.TryGetValue(input, out var enumType) && Enum.TryParse(enumType, value, out var member) ? Convert.ToInt16(member).ToString() : value;
}
