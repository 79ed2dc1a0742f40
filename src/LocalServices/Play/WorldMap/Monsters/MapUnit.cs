namespace Vantor.LocalServices;

/// <summary>A monster, or somebody whom monsters besiege: what players see on the map beside homes and territories.</summary>
/// <param name="npcId">His row among the people and monsters.</param>
internal abstract class MapUnit(ulong id, int npcId)
{
    public ulong Id => id;

    public int NpcId => npcId;

    public abstract (int X, int Y) Cell { get; }

    /// <summary>Adds him to what a player sees who looks there.</summary>
    public abstract void Show(MSG_RESP_MAP_VIEW_DETAIL_INFO view);

    /// <summary>Him as he is now. If that equals what a player was told last, there is nothing new.</summary>
    public abstract IMessage Tell();
}
