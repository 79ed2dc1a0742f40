namespace Vantor.Data.Scheme.Info.Bev;

/// <summary>Table of behaviours: small graphs of action nodes, which show skills, buffs and deaths in battle.</summary>
[Table("BevActionList.txt")]
public sealed class BevFile
{
    /// <summary>Keyed by category, for example "common".</summary>
    public Dictionary<string, BevAction> BevActions;
}

/// <summary>A category of behaviours, with the nodes that they consist of.</summary>
public sealed class BevAction
{
    [RowId] public string Catagory;
    public Dictionary<int, Bev> BevList;
    public Dictionary<int, ActionNode> NodeList;
}

/// <summary>A behaviour: what a skill, a buff or a death looks like.</summary>
public sealed class Bev
{
    [RowId] public int BevID;
    public string Name;
    /// <summary>1 if the behaviour can be interrupted.</summary>
    public byte Interruptable;
    /// <summary>Ids of the nodes that start the behaviour.</summary>
    public List<int> StartIDs;
    /// <summary>Ids of the nodes that run on each tick.</summary>
    public List<int> TickIDs;
    /// <summary>Ids of the nodes that run when the behaviour is interrupted.</summary>
    public List<int> InterruptIDs;
    /// <summary>0 shows a skill or buff once for all its targets together, 1 once for each target, -1 not at all.</summary>
    public int ShowType = -1;
}

/// <summary>A node of a behaviour: an action, or a value for actions.</summary>
public sealed class ActionNode
{
    [RowId] public int ID;
    /// <summary>"F" for an action, "V" for a value.</summary>
    public string Type;
    /// <summary>The kind of action, for example to draw a line.</summary>
    public int Action;
    /// <summary>The variant of this action, for example a straight or a curved line.</summary>
    public int NodeType;
    /// <summary>The nodes that follow, one entry for each output of this node.</summary>
    public List<Nexts> NextList;
    /// <summary>The parameters of the action: constants, or values from other nodes.</summary>
    public List<Ref> RefList;
    public Value value;
}

/// <summary>The nodes that follow one output of a node.</summary>
public sealed class Nexts
{
    /// <summary>Ids of the nodes; -1 ends this path.</summary>
    public List<int> NextIDs;
}

/// <summary>A parameter of an action: a constant, or the value of another node.</summary>
public sealed class Ref
{
    /// <summary>Id of the node whose value is used; -1 for a constant.</summary>
    public int ID = -1;
    public string Name = "";
    /// <summary>The constant, if no node provides the value.</summary>
    public string Value = "";
}

/// <summary>The value that a node provides.</summary>
public sealed class Value
{
    /// <summary>The key under which the value is stored while the behaviour runs.</summary>
    public string KeyName = "";
    /// <summary>Not used by the game. Only the behaviour editor writes it to its files.</summary>
    public string ValueType = "";
}
