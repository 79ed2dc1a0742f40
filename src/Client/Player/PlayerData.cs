using AccountMsg;
using ArenaMsg;

namespace Vantor.Sys.Player;

/// <summary>The player's profile. Times are seconds of the server's clock.</summary>
public sealed class PlayerData
{
    /// <summary>0 before the login.</summary>
    public ulong UserId;

    public string Accesskey = "";
    public string Name = "";

    /// <summary>The lord's level.</summary>
    public int Level;

    /// <summary>The experience at login. The balance goes on from there.</summary>
    public long Exp;

    /// <summary>A row of the profile table.</summary>
    public string FaceId = "1";

    public int FaceFrame;

    /// <summary>The last rename, 0 for never.</summary>
    public long ChangeNameTime;

    /// <summary>The island's skin, 0 for none.</summary>
    public int SkinId;

    /// <summary>Bit n - 1 set: notifications of kind n are off.</summary>
    public int PushMark;

    /// <summary>Null until the server has told it.</summary>
    public MSG_NOTICE_POWER? PowerData;

    /// <summary>The world map that holds the home, and the kind of the map that was seen last.</summary>
    public short MapId;

    public short MapType;

    /// <summary>Where the home stands on the world map.</summary>
    public int PosX;

    public int PosY;

    public ulong BeAttackedTime;

    /// <summary>From when the expedition's reward box fills.</summary>
    public ulong PlayerOnLineTime;

    public int HomeDefStage;
    public int HomeDefRound;

    /// <summary>Seconds until the arena's ranking is made anew.</summary>
    public float _RankArenaRefreshTime;

    /// <summary>How often adverts were watched, as the server told it; null before. The first counts for arena points.</summary>
    public IList<ST_AD_DATA>? playerAdData;

    /// <summary>1 from the start of an advert for arena points until the server has granted them.</summary>
    public int playVideoType;

    /// <summary>The last change of arena points, and where it was.</summary>
    public int changePoint;
    public EM_ARENA_TYPE changeArena;

    /// <summary>The upper arena has opened, and the player hasn't been told yet.</summary>
    public bool SkyArenaLowToHigh;
}
