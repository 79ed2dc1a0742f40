namespace Vantor.LocalServices;

/// <summary>Base class of everything on the world map that isn't an island or a territory: monsters, and the NPCs whom they besiege.</summary>
/// <param name="npcId">Row in the table of NPCs.</param>
internal abstract class MapUnit(ulong id, int npcId)
{
    public ulong Id => id;

    /// <summary>The unit's row in the table of NPCs, which also contains the monsters.</summary>
    public int NpcId => npcId;

    /// <summary>The cell of the map in the middle of the unit.</summary>
    public abstract (int X, int Y) Cell { get; }

    /// <summary>Adds the unit to the message that describes what a player sees.</summary>
    public abstract void AddToMessage(MSG_RESP_MAP_VIEW_DETAIL_INFO message);

    /// <summary>Returns the unit's current state. If it equals the message that a player was last sent, nothing has changed.</summary>
    public abstract IMessage DescribeState();
}
