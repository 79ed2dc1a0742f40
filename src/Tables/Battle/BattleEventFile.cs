namespace Vantor.Data.Scheme.Info.BattleEvent;

/// <summary>Table of scripted events in the battle of a dungeon: the texts and sounds that are played, and what triggers them.</summary>
[Table("BattleEvents.txt")]
public sealed class BattleEventFile
{
    /// <summary>Keyed by dungeon id.</summary>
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
    /// <summary>Id of the sound.</summary>
    public int AudioID;
    /// <summary>Not used.</summary>
    public int ShowType;
    [TextId] public int ShowString;
    /// <summary>Duration in milliseconds.</summary>
    public int Duration;
}

public sealed class TriggerEvent
{
    [RowId] public int EventID;
    /// <summary>Number of times that the event is played when it is triggered.</summary>
    public int TriggerCnt;
    public Dictionary<string, Trigger> Triggers = [];
}

public sealed class Trigger
{
    /// <summary>What triggers the event: "Energy", "Born" or "Died".</summary>
    [RowId] public string Name;
    /// <summary>0 if this trigger is sufficient on its own; 1 if all triggers with this value must have occurred.</summary>
    public byte Condition;
    public Dictionary<string, Ref> Refs = [];
}

public sealed class Ref
{
    [RowId] public string Name;
    public string Value;
}
