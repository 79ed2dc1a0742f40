namespace Vantor.Sys.WorldMap.Data;

/// <summary>A player's record on the world map.</summary>
public sealed partial class RoleData
{
    public ulong userId { get; set; }

    public int level { get; set; }

    /// <summary>Level of the island's core.</summary>
    public int coreLevel { get; set; }

    /// <summary>Stored, but not used.</summary>
    public short mapId { get; set; }

    /// <summary>Position of the island, in the server's coordinates, which are finer than cells. Both coordinates are -1 if the player has left the map.</summary>
    public int posX { get; set; }

    /// <summary>The second coordinate of the island's position; see <see cref="posX"/>.</summary>
    public int posY { get; set; }

    public string name { get; set; } = "";

    /// <summary>Whether the player accepts duels.</summary>
    public bool isPVP { get; set; }

    /// <summary>Id of the island's look; 0 for the original one.</summary>
    public int skin { get; set; }

    /// <summary>Id of the player's portrait.</summary>
    public string faceId { get; set; } = "";

    /// <summary>Id of the frame around the portrait.</summary>
    public int faceFrame { get; set; }

    /// <summary>Until when the player can't be attacked, in seconds of the server clock.</summary>
    public long invinvibleEndTime { get; set; }

    public GuildInfo? guild { get; set; }

    /// <summary>Whether the player has left the map. They may still be online.</summary>
    public bool isOffline => posX == -1 && posY == -1;

    public void CloneFrom(RoleData source)
    {
        userId = source.userId;
        level = source.level;
        coreLevel = source.coreLevel;
        mapId = source.mapId;
        posX = source.posX;
        posY = source.posY;
        name = source.name;
        isPVP = source.isPVP;
        skin = source.skin;
        faceId = source.faceId;
        faceFrame = source.faceFrame;
        invinvibleEndTime = source.invinvibleEndTime;
        guild = source.guild;
    }

    /// <summary>The guild of a player, as the label above the island shows it.</summary>
    public sealed record GuildInfo(ulong gId, string gShortName, uint gWarFlagIndex, string gName = "");
}
