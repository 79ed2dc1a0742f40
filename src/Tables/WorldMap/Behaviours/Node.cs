using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Vantor.Game.WorldMap;

namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>Base class of the nodes in a behaviour graph. Connections refer to the inputs and outputs of a node by index.</summary>
/// <remarks>Parameters are named values of a running behaviour: points and numbers that the game sets, and objects that nodes create.</remarks>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "Kind")]
[JsonDerivedType(typeof(EntryNode), nameof(EBevNodeType.Entry))]
[JsonDerivedType(typeof(DelayNode), nameof(EBevNodeType.Delay))]
[JsonDerivedType(typeof(SplitNode), nameof(EBevNodeType.Split))]
[JsonDerivedType(typeof(CreateEffectNode), nameof(EBevNodeType.CreateEffect))]
[JsonDerivedType(typeof(PlayAnimationNode), nameof(EBevNodeType.PlayAnimation))]
[JsonDerivedType(typeof(ProjectileMoveNode), nameof(EBevNodeType.ProjectileMove))]
[JsonDerivedType(typeof(TurnToTargetNode), nameof(EBevNodeType.TurnToTarget))]
[JsonDerivedType(typeof(CreateTweenerNode), nameof(EBevNodeType.CreateTweener))]
[JsonDerivedType(typeof(CreateSequenceNode), nameof(EBevNodeType.CreateSequence))]
[JsonDerivedType(typeof(RandomNode), nameof(EBevNodeType.Random))]
[JsonDerivedType(typeof(SetObjectActiveNode), nameof(EBevNodeType.SetObjectActive))]
[JsonDerivedType(typeof(ExitNode), nameof(EBevNodeType.Exit))]
public abstract class Node
{
    /// <summary>Id of the node, unique in the file.</summary>
    [JsonIgnore] public int id;

    /// <summary>
    /// Only in JSON: the inputs to which each output leads, keyed by the name of the output. "pause" stands for the first input of the node "pause",
    /// and "pause.abort" for its input "abort".
    /// </summary>
    public Dictionary<string, string[]> To = [];

    public abstract EBevNodeType nodeType { get; }

    public virtual IReadOnlyList<string> Inputs => ["in"];

    public abstract IReadOnlyList<string> Outputs { get; }

    public static Node? Create(EBevNodeType type) => type switch
    {
        EBevNodeType.Entry => new EntryNode(),
        EBevNodeType.Delay => new DelayNode(),
        EBevNodeType.Split => new SplitNode(),
        EBevNodeType.CreateEffect => new CreateEffectNode(),
        EBevNodeType.PlayAnimation => new PlayAnimationNode(),
        EBevNodeType.ProjectileMove => new ProjectileMoveNode(),
        EBevNodeType.TurnToTarget => new TurnToTargetNode(),
        EBevNodeType.CreateTweener => new CreateTweenerNode(),
        EBevNodeType.CreateSequence => new CreateSequenceNode(),
        EBevNodeType.Random => new RandomNode(),
        EBevNodeType.SetObjectActive => new SetObjectActiveNode(),
        EBevNodeType.Exit => new ExitNode(),
        _ => null,
    };

    /// <summary>Writes the node's id and settings, but not its type.</summary>
    public void SaveNodeInfo(BinaryWriter writer)
    {
        writer.Write(id);
        Serialize(new BevStream(writer));
    }

    /// <summary>Reads the node's id and settings. The type must have been read before.</summary>
    public void LoadNodeInfo(BinaryReader reader)
    {
        id = reader.ReadInt32();
        Serialize(new BevStream(reader));
    }

    /// <summary>Reads or writes the settings of the node.</summary>
    protected virtual void Serialize(BevStream file)
    {
    }
}

/// <summary>The node at which a behaviour begins.</summary>
public sealed class EntryNode : Node
{
    /// <summary>Id of the behaviour. In JSON it is the key of the behaviour.</summary>
    [JsonIgnore] public int bevId;

    /// <summary>Name of the behaviour, for people who read the JSON text.</summary>
    public string bevName = "";

    public override EBevNodeType nodeType => EBevNodeType.Entry;

    public override IReadOnlyList<string> Inputs => [];

    public override IReadOnlyList<string> Outputs => ["OnEnter"];

    protected override void Serialize(BevStream file) => file.ReadOrWrite(ref bevId);
}

/// <summary>Waits before the behaviour continues.</summary>
public sealed class DelayNode : Node
{
    /// <summary>Delay in seconds.</summary>
    public float delayTime;

    public override EBevNodeType nodeType => EBevNodeType.Delay;

    public override IReadOnlyList<string> Inputs => ["begin", "abort"];

    public override IReadOnlyList<string> Outputs => ["OnEnd", "OnAbort"];

    protected override void Serialize(BevStream file) => file.ReadOrWrite(ref delayTime);
}

/// <summary>Continues at several outputs, one after the other.</summary>
public sealed class SplitNode : Node
{
    /// <summary>Number of outputs. They are named by their index: "0", "1" and so on.</summary>
    public byte outputPortCount;

    public override EBevNodeType nodeType => EBevNodeType.Split;

    public override IReadOnlyList<string> Outputs => [.. Enumerable.Range(0, outputPortCount).Select(static index => $"{index}")];

    protected override void Serialize(BevStream file) => file.ReadOrWrite(ref outputPortCount);
}

/// <summary>Shows an effect.</summary>
public sealed class CreateEffectNode : Node
{
    /// <summary>Id of the effect; 0 to play only a sound.</summary>
    public Dynamic<int> effectId;
    public EAttachParent attachParent;
    /// <summary>Position on the map, or relative to the unit, depending on <see cref="attachParent"/>.</summary>
    public Dynamic<Vector3> pos;
    /// <summary>Rotation in degrees.</summary>
    public Dynamic<Vector3> rot;
    public float scale;
    /// <summary>Duration in seconds.</summary>
    public float time;
    /// <summary>Name of the parameter that stores the effect's object; empty for none.</summary>
    public string entityName = "";
    public int soundId;

    public override EBevNodeType nodeType => EBevNodeType.CreateEffect;

    public override IReadOnlyList<string> Outputs => ["OnCreate"];

    protected override void Serialize(BevStream file)
    {
        file.ReadOrWrite(ref effectId);
        file.ReadOrWriteEnum(ref attachParent);
        file.ReadOrWrite(ref pos);
        file.ReadOrWrite(ref rot);
        file.ReadOrWrite(ref scale);
        file.ReadOrWrite(ref time);
        file.ReadOrWrite(ref entityName);
        file.ReadOrWrite(ref soundId);
    }
}

/// <summary>Sets a parameter of an animator, and continues after the length of an animation clip. The input "stop" does nothing.</summary>
public sealed class PlayAnimationNode : Node
{
    /// <summary>The part of the unit whose animator is set.</summary>
    public EViewGo attacherType = EViewGo.Hero;
    /// <summary>Name of the clip whose length determines when the behaviour continues.</summary>
    public string animClipName = "";
    /// <summary>Name of the animator parameter. Its value is in the field for <see cref="parameterType"/>.</summary>
    public string paramterName = "";
    public EParameterType parameterType = EParameterType.Bool;
    public float floatValue;
    public int intValue;
    public bool boolValue;

    public override EBevNodeType nodeType => EBevNodeType.PlayAnimation;

    public override IReadOnlyList<string> Inputs => ["play", "stop"];

    public override IReadOnlyList<string> Outputs => ["OnFinish"];

    protected override void Serialize(BevStream file)
    {
        file.ReadOrWriteEnum(ref attacherType);
        file.ReadOrWrite(ref animClipName);
        file.ReadOrWrite(ref paramterName);
        file.ReadOrWriteEnum(ref parameterType);
        switch (parameterType)
        {
            case EParameterType.Float:
                file.ReadOrWrite(ref floatValue);
                break;
            case EParameterType.Int:
                file.ReadOrWrite(ref intValue);
                break;
            case EParameterType.Bool:
                file.ReadOrWrite(ref boolValue);
                break;
        }
    }
}

/// <summary>Does nothing, and doesn't continue at its output. To move a missile (projectile), use a <see cref="CreateTweenerNode"/>.</summary>
public sealed class ProjectileMoveNode : Node
{
    public string entityName = "";
    public EMoveType moveType;
    public float speed = 1;
    public float height = 1;
    public EMoveTargetType targetType;
    public Vector3 target_point;
    public Vector3 target_direction = Vector3.UnitZ;
    public int target_id;
    public Vector3 target_posOffset;
    public float target_time = 1;

    public override EBevNodeType nodeType => EBevNodeType.ProjectileMove;

    public override IReadOnlyList<string> Outputs => ["OnFinish"];

    protected override void Serialize(BevStream file)
    {
        file.ReadOrWrite(ref entityName);
        file.ReadOrWriteEnum(ref moveType);
        switch (moveType)
        {
            case EMoveType.Linear:
                file.ReadOrWrite(ref speed);
                break;
            case EMoveType.Parabola:
                file.ReadOrWrite(ref height);
                break;
        }
        file.ReadOrWriteEnum(ref targetType);
        switch (targetType)
        {
            case EMoveTargetType.Coordinate:
                file.ReadOrWrite(ref target_point);
                break;
            case EMoveTargetType.Direction:
                file.ReadOrWrite(ref target_direction);
                break;
            case EMoveTargetType.UnitID:
                file.ReadOrWrite(ref target_id);
                file.ReadOrWrite(ref target_posOffset);
                break;
        }
        file.ReadOrWrite(ref target_time);
    }
}

/// <summary>Turns a unit to its target.</summary>
public sealed class TurnToTargetNode : Node
{
    /// <summary>The part of the unit that turns.</summary>
    public EViewGo go = EViewGo.Hero;
    public ETurnWay turnWay;
    /// <summary>The position to look at, or the rotation in degrees, depending on <see cref="turnWay"/>.</summary>
    public Dynamic<Vector3> target;

    public override EBevNodeType nodeType => EBevNodeType.TurnToTarget;

    public override IReadOnlyList<string> Outputs => ["OnFinish"];

    protected override void Serialize(BevStream file)
    {
        file.ReadOrWriteEnum(ref go);
        file.ReadOrWriteEnum(ref turnWay);
        if (!file.ReadOrWriteParameterName(ref target) && turnWay is ETurnWay.ByPosition or ETurnWay.ByQuaternion)
        {
            file.ReadOrWrite(ref target.Value);
        }
    }
}

/// <summary>Moves an object that another node has created.</summary>
public sealed class CreateTweenerNode : Node
{
    /// <summary>Name of the parameter in which a <see cref="CreateEffectNode"/> has stored the object.</summary>
    public string entityName = "";
    public ETweenerType tweenerType;
    /// <summary>The destination, if <see cref="tweenerType"/> is Move or LocalMove.</summary>
    public Dynamic<Vector3> endPoint;
    /// <summary>The destination on one axis, for all other values of <see cref="tweenerType"/>.</summary>
    public Dynamic<float> endValue;
    /// <summary>How the movement is repeated: 0 from the same start, 1 back and forth, 2 from where the object is, so that it moves on.</summary>
    public int loopType = 2;
    /// <summary>Duration in seconds.</summary>
    public float time;
    /// <summary>How the speed changes, as a number of the engine's <c>Ease</c>: for example, 1 is constant, and 0 slows down towards the end.</summary>
    public int ease = 1;
    /// <summary>How often the movement runs; 0 also means once, -1 endlessly.</summary>
    public int loops;
    /// <summary>Name of the parameter that stores the movement, for a <see cref="CreateSequenceNode"/>.</summary>
    public string tweenerName = "";

    public override EBevNodeType nodeType => EBevNodeType.CreateTweener;

    public override IReadOnlyList<string> Outputs => ["OnCreate"];

    protected override void Serialize(BevStream file)
    {
        file.ReadOrWrite(ref entityName);
        file.ReadOrWriteEnum(ref tweenerType);
        if (tweenerType is ETweenerType.Move or ETweenerType.LocalMove)
        {
            file.ReadOrWrite(ref endPoint);
        }
        else
        {
            file.ReadOrWrite(ref endValue);
        }
        file.ReadOrWrite(ref loopType);
        file.ReadOrWrite(ref time);
        file.ReadOrWrite(ref ease);
        file.ReadOrWrite(ref loops);
        file.ReadOrWrite(ref tweenerName);
    }
}

/// <summary>Plays several movements one after the other, and continues when the last one ends.</summary>
public sealed class CreateSequenceNode : Node
{
    /// <summary>The movements in their order: the <see cref="CreateTweenerNode.tweenerName"/> of each.</summary>
    public List<string> tweenerNames = [];

    public override EBevNodeType nodeType => EBevNodeType.CreateSequence;

    public override IReadOnlyList<string> Outputs => ["OnComplete"];

    protected override void Serialize(BevStream file)
    {
        var count = tweenerNames.Count;
        file.ReadOrWrite(ref count);
        for (var i = 0; i < count; i++)
        {
            var name = i < tweenerNames.Count ? tweenerNames[i] : "";
            file.ReadOrWrite(ref name);
            if (i == tweenerNames.Count)
            {
                tweenerNames.Add(name);
            }
        }
    }
}

/// <summary>Draws a random number from 0 to 1, and continues at "OnCheck" and at the output of each range that contains the number.</summary>
public sealed class RandomNode : Node
{
    public List<Range> ranges = [];

    public override EBevNodeType nodeType => EBevNodeType.Random;

    public override IReadOnlyList<string> Outputs => ["OnCheck", .. ranges.Select(static (_, index) => $"in {index}")];

    protected override void Serialize(BevStream file)
    {
        var count = (byte)ranges.Count;
        file.ReadOrWrite(ref count);
        for (var i = 0; i < count; i++)
        {
            var range = i < ranges.Count ? ranges[i] : new Range();
            file.ReadOrWrite(ref range.min);
            file.ReadOrWrite(ref range.max);
            if (i == ranges.Count)
            {
                ranges.Add(range);
            }
        }
    }

    /// <summary>Parses a range such as "0~0.3". An invalid text is reported on the console and becomes a range that contains no number.</summary>
    public static Range ParseStr(string text)
    {
        var middle = text.IndexOf('~', StringComparison.Ordinal);
        if (middle > 0 && Parse(text.AsSpan(0, middle), out var min) && Parse(text.AsSpan(middle + 1), out var max))
        {
            return new Range { min = min, max = max };
        }
        Console.Error.WriteLine($"{text} 解析失败,请确认是 a~b 的格式"); // "This can't be read. It must have the form a~b."
        return new Range();

        static bool Parse(ReadOnlySpan<char> number, out float value) => float.TryParse(number, CultureInfo.InvariantCulture, out value);
    }

    /// <summary>A range of numbers. In JSON it is a text such as "0~0.3".</summary>
    [JsonConverter(typeof(RangeJson))]
    public sealed class Range
    {
        public float min;
        /// <summary>Upper bound, which is not part of the range.</summary>
        public float max;

        public bool Contain(float value) => value >= min && value < max;
    }

    private sealed class RangeJson : JsonConverter<Range>
    {
        public override Range Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => ParseStr(reader.GetString()!);

        public override void Write(Utf8JsonWriter writer, Range value, JsonSerializerOptions options) =>
            writer.WriteStringValue(string.Create(CultureInfo.InvariantCulture, $"{value.min}~{value.max}"));
    }
}

/// <summary>Shows or hides an object.</summary>
public sealed class SetObjectActiveNode : Node
{
    /// <summary>Whether the object was created by another node, or is a part of the unit's model.</summary>
    public EGoType goType = EGoType.InnerEntity;
    /// <summary>The part of the unit's model, if <see cref="goType"/> is UnitPreset.</summary>
    public EViewGo presetUnitGoType = EViewGo.Hero;
    /// <summary>Name of the parameter in which a <see cref="CreateEffectNode"/> has stored the object, if <see cref="goType"/> is InnerEntity.</summary>
    public string entityName = "";
    public bool active = true;

    public override EBevNodeType nodeType => EBevNodeType.SetObjectActive;

    public override IReadOnlyList<string> Outputs => ["OnSet"];

    protected override void Serialize(BevStream file)
    {
        file.ReadOrWriteEnum(ref goType);
        switch (goType)
        {
            case EGoType.UnitPreset:
                file.ReadOrWriteEnum(ref presetUnitGoType);
                break;
            case EGoType.InnerEntity:
                file.ReadOrWrite(ref entityName);
                break;
        }
        file.ReadOrWrite(ref active);
    }
}

/// <summary>The node at which a behaviour ends.</summary>
public sealed class ExitNode : Node
{
    public override EBevNodeType nodeType => EBevNodeType.Exit;

    public override IReadOnlyList<string> Outputs => [];
}
