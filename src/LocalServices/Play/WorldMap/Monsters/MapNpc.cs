namespace Vantor.LocalServices;

/// <summary>Base class of monsters on the world map, and of the NPCs whom monsters attack.</summary>
/// <param name="npcId">Row in the table of NPCs.</param>
internal abstract class MapNpc(ulong id, int npcId)
{
    public ulong Id => id;

    /// <summary>The unit's row in the table of NPCs, which also contains the monsters.</summary>
    public int NpcId => npcId;

    /// <summary>The cell of the map in the middle of the unit.</summary>
    public abstract (int X, int Y) Cell { get; }

    /// <summary>Adds the unit to the message that describes what a player sees.</summary>
    public abstract void AddToMessage(MSG_RESP_MAP_VIEW_DETAIL_INFO message);

    /// <summary>Returns a message with the unit's current state. It is only sent to players whose last message about the unit was different.</summary>
    public abstract IMessage DescribeState();
}
