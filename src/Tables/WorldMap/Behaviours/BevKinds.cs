using System.Text.Json.Serialization;

namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>The types of nodes in a behaviour graph.</summary>
public enum EBevNodeType : byte
{
    Entry = 101,
    Delay = 102,
    Split = 103,
    CreateEffect = 104,
    PlayAnimation = 105,
    ProjectileMove = 106,
    TurnToTarget = 107,
    CreateTweener = 108,
    CreateSequence = 109,
    Random = 110,
    SetObjectActive = 111,
    Exit = 199,
}

/// <summary>The object to which an effect is attached.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<EAttachParent>))]
public enum EAttachParent : byte
{
    /// <summary>The unit's own object. Positions are relative to it.</summary>
    Self = 0,
    /// <summary>The parent object of all units. Positions are those of the map.</summary>
    Parent = 1,
}

/// <summary>The types of animator parameters, with the numbers that animators use for them.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<EParameterType>))]
public enum EParameterType : byte
{
    Float = 1,
    Int = 3,
    Bool = 4,
    Trigger = 9,
}

/// <summary>The path of a missile, see <see cref="ProjectileMoveNode"/>.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<EMoveType>))]
public enum EMoveType : byte
{
    Linear = 0,
    Parabola = 1,
}

/// <summary>How the target of a missile is given.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<EMoveTargetType>))]
public enum EMoveTargetType : byte
{
    Coordinate = 0,
    Direction = 1,
    UnitID = 2,
}

/// <summary>How the direction of a turn is given.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<ETurnWay>))]
public enum ETurnWay : byte
{
    ByPosition = 0,
    /// <summary>By a rotation in degrees, despite the name.</summary>
    ByQuaternion = 1,
}

/// <summary>What a tween changes.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<ETweenerType>))]
public enum ETweenerType : byte
{
    Move = 0,
    MoveX = 1,
    MoveY = 2,
    MoveZ = 3,
    LocalMove = 4,
    LocalMoveX = 5,
    /// <summary>The same as <see cref="MoveY"/>: the position in the world, not the local one.</summary>
    LocalMoveY = 6,
    /// <summary>The same as <see cref="MoveZ"/>: the position in the world, not the local one.</summary>
    LocalMoveZ = 7,
}

/// <summary>The kinds of objects that a node can show or hide.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<EGoType>))]
public enum EGoType : byte
{
    /// <summary>An object that another node of the graph has created.</summary>
    InnerEntity = 1,
    /// <summary>A part of the unit's model.</summary>
    UnitPreset = 2,
}
