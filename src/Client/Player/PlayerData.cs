using AccountMsg;
using ArenaMsg;

namespace Vantor.Sys.Player;

/// <summary>The player's profile. Times are seconds of the server clock.</summary>
public sealed class PlayerData
{
    /// <summary>The player's id; 0 before the login.</summary>
    public ulong UserId;

    /// <summary>A copy of the access key for the login server, or empty. Nothing reads it.</summary>
    public string Accesskey = "";
    public string Name = "";

    /// <summary>The player's own level, also called the lord's level.</summary>
    public int Level;

    /// <summary>The player's amount of hero experience at login. <see cref="PlayerResource.Exp"/> has the current value.</summary>
    public long Exp;

    /// <summary>Id of the player's portrait in the profile table; "1" until the player chooses another one.</summary>
    public string FaceId = "1";

    /// <summary>Id of the frame around the portrait. No screen shows it yet.</summary>
    public int FaceFrame;

    /// <summary>Time of the last rename; 0 for never.</summary>
    public long ChangeNameTime;

    /// <summary>Id of the island's look on the world map; 0 for the original one.</summary>
    public int SkinId;

    /// <summary>Bit mask of the notifications that are switched off. Bit n - 1 stands for notifications of kind n.</summary>
    public int PushMark;

    /// <summary>The player's power; null until the server has sent it.</summary>
    public MSG_NOTICE_POWER? PowerData;

    /// <summary>Id of the world map where the island is.</summary>
    public short MapId;

    /// <summary>Type of the map on which the player is, a <see cref="MapMsg.EM_MAP_TYPE"/>; 0 before the player has seen a map.</summary>
    public short MapType;

    /// <summary>Position of the island on the map of type <see cref="MapType"/>, in the server's coordinates.</summary>
    public int PosX;

    public int PosY;

    /// <summary>Time when the island was last raided. 0 if it was never raided, or the player has ended the protection after the raid.</summary>
    public ulong BeAttackedTime;

    /// <summary>Time when the player last logged in or emptied the expedition's box, whichever was later.</summary>
    public ulong PlayerOnLineTime;

    /// <summary>Stage of the Homeland Defence that the player plays next, from 1; 0 before the login.</summary>
    public int HomeDefStage;

    /// <summary>Number of rounds that the player has won in the stage <see cref="HomeDefStage"/>.</summary>
    public int HomeDefRound;

    /// <summary>Seconds until the next update of the arenas' rankings.</summary>
    public float _RankArenaRefreshTime;

    /// <summary>How often the player has watched each kind of advert today; null until the server has sent the list. The first entry is for arena points.</summary>
    public IList<ST_AD_DATA>? playerAdData;

    /// <summary>1 from the start of an advert for arena points until the server has granted the points, otherwise 0.</summary>
    public int playVideoType;

    /// <summary>The last change of the player's arena points; negative if points were lost.</summary>
    public int changePoint;

    /// <summary>Where the player won or lost <see cref="changePoint"/>: in a raid or in the Peak Arena.</summary>
    public EM_ARENA_TYPE changeArena;

    /// <summary>Whether the player has been promoted from raids to the Peak Arena, and no screen has shown it yet.</summary>
    public bool SkyArenaLowToHigh;
}
