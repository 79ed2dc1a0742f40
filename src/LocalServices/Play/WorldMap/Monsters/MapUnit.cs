namespace Vantor.LocalServices;

/// <summary>Base class of monsters, and of the people whom they besiege. Players see them on the map beside islands and territories.</summary>
/// <param name="npcId">Row in the table of people and monsters.</param>
internal abstract class MapUnit(ulong id, int npcId)
{
    public ulong Id => id;

    public int NpcId => npcId;

    public abstract (int X, int Y) Cell { get; }

    /// <summary>Adds the unit to the message about what a player sees.</summary>
    public abstract void Show(MSG_RESP_MAP_VIEW_DETAIL_INFO view);

    /// <summary>Returns the unit's current state. If it equals the message that a player was last sent, nothing has changed.</summary>
    public abstract IMessage Tell();
}
