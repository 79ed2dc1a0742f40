namespace Vantor.Data.Scheme.Info.BattleEvent;

/// <summary>Scripted moments of a dungeon's battle: what is shown or said, and what triggers it.</summary>
[Table("BattleEvents.txt")]
public sealed class BattleEventFile
{
    /// <summary>By dungeon id.</summary>
    public Dictionary<int, BattleEvent> BattleEvents = [];
}

public sealed class BattleEvent
{
    [RowId][RowOf(typeof(DungeonInfoList))] public int DungeonID;
    public Dictionary<int, EventBev> EventBevs = [];
    public Dictionary<int, TriggerEvent> TriggerEvents = [];
}

public sealed class EventBev
{
    [RowId] public int EventID;
    /// <summary>A sound.</summary>
    public int AudioID;
    public int ShowType;
    [TextId] public int ShowString;
    /// <summary>Milliseconds.</summary>
    public int Duration;
}

public sealed class TriggerEvent
{
    [RowId] public int EventID;
    /// <summary>How often it can happen.</summary>
    public int TriggerCnt;
    public Dictionary<string, Trigger> Triggers = [];
}

public sealed class Trigger
{
    /// <summary>"Energy", "Born" or "Died".</summary>
    [RowId] public string Name;
    /// <summary>0 when any of the references is enough, 1 when all must hold.</summary>
    public byte Condition;
    public Dictionary<string, Ref> Refs = [];
}

public sealed class Ref
{
    [RowId] public string Name;
    public string Value;
}
