namespace Vantor.Data.Scheme.Info.BattleEvent;

/// <summary>Table of scripted events in the battles of dungeons: texts and sounds, and what triggers them.</summary>
[Table("BattleEvents.txt")]
public sealed class BattleEventFile
{
    /// <summary>Keyed by dungeon id.</summary>
    public Dictionary<int, BattleEvent> BattleEvents = [];
}

/// <summary>The scripted events in one dungeon.</summary>
public sealed class BattleEvent
{
    [RowId][RowOf(typeof(DungeonInfoList))] public int DungeonID;
    public Dictionary<int, EventBev> EventBevs = [];
    public Dictionary<int, TriggerEvent> TriggerEvents = [];
}

/// <summary>What is shown and played when an event occurs.</summary>
public sealed class EventBev
{
    [RowId] public int EventID;
    /// <summary>Id of the sound.</summary>
    public int AudioID;
    [Unread] public int ShowType;
    /// <summary>Text id of the words that are shown.</summary>
    [TextId] public int ShowString;
    /// <summary>Milliseconds for which the words are shown.</summary>
    public int Duration;
}

/// <summary>What has to happen for an event to occur.</summary>
public sealed class TriggerEvent
{
    [RowId] public int EventID;
    /// <summary>How many times the event occurs when it is triggered, normally 1.</summary>
    public int TriggerCnt;
    public Dictionary<string, Trigger> Triggers = [];
}

/// <summary>Something that can trigger an event.</summary>
public sealed class Trigger
{
    /// <summary>What triggers the event: a unit appears ("Born"), dies ("Died"), or has more than a certain energy ("Energy").</summary>
    [RowId] public string Name;
    /// <summary>0 if this trigger is sufficient on its own; 1 if all triggers with this value must have occurred.</summary>
    public byte Condition;
    public Dictionary<string, Ref> Refs = [];
}

/// <summary>A named value of a trigger, such as the unit that has to appear.</summary>
public sealed class Ref
{
    [RowId] public string Name;
    public string Value;
}
