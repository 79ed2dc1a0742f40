namespace Vantor.Data.Scheme.Info.Bev;

/// <summary>How skills and buffs behave in battle: each behaviour is a small graph of action nodes.</summary>
[Table("BevActionList.txt")]
public sealed class BevFile
{
    /// <summary>By category, such as "common".</summary>
    public Dictionary<string, BevAction> BevActions;
}

public sealed class BevAction
{
    [RowId] public string Catagory;
    public Dictionary<int, Bev> BevList;
    public Dictionary<int, ActionNode> NodeList;
}

public sealed class Bev
{
    [RowId] public int BevID;
    public string Name;
    /// <summary>1 when the unit can break it off.</summary>
    public byte Interruptable;
    /// <summary>The nodes with which the behaviour starts, goes on, and ends when interrupted.</summary>
    public List<int> StartIDs;
    public List<int> TickIDs;
    public List<int> InterruptIDs;
    /// <summary>0 plays once for all targets, 1 once for each.</summary>
    public int ShowType = -1;
}

public sealed class ActionNode
{
    [RowId] public int ID;
    /// <summary>"F" for an action, "V" for a variable.</summary>
    public string Type;
    /// <summary>What the node does.</summary>
    public int Action;
    /// <summary>Which of its functions.</summary>
    public int NodeType;
    /// <summary>The nodes that follow.</summary>
    public List<Nexts> NextList;
    /// <summary>Other nodes that this one works with.</summary>
    public List<Ref> RefList;
    public Value value;
}

/// <summary>The nodes behind one output of a node.</summary>
public sealed class Nexts
{
    /// <summary>-1 ends the way.</summary>
    public List<int> NextIDs;
}

public sealed class Ref
{
    public int ID = -1;
    public string Name = "";
    public string Value = "";
}

public sealed class Value
{
    /// <summary>Where the variable is kept.</summary>
    public string KeyName = "";
    public string ValueType = "";
}
