namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the events on maps, with their triggers and the actions that follow.</summary>
[Table("EventList.txt")]
public sealed class MapEventInfoList
{
    public Dictionary<int, MapEventInfo> _List;
}

/// <summary>An event on a map: its trigger and its actions.</summary>
public sealed class MapEventInfo
{
    [RowId] public int Id;
    /// <summary>Not used: the server decides when an event happens.</summary>
    [Unread] public int trigger;
    /// <summary>Id of the NPC with whom the player talks.</summary>
    public int Value1;
    /// <summary>Not used, like <see cref="Value3"/>.</summary>
    [Unread] public int Value2;
    public int Value3;
    [Unread] public int Value4;
    [Unread] public int Value5;
    public List<MapEventBaseInfo> actions = [];
}

/// <summary>An action that follows an event.</summary>
public sealed class MapEventBaseInfo
{
    /// <summary>Number of the action within the event.</summary>
    public int ActionId;
    /// <summary>3 opens a conversation. All other types are only written to the log.</summary>
    public int ActionType;
    /// <summary>Id of the conversation, for type 3.</summary>
    public int Action1;
    /// <summary>Only written to the log, like the values below.</summary>
    public int Action2;
    public int Action3;
    public int Action4;
    public int Action5;
}
