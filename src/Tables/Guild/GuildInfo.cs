namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rules for guilds: founding, guild levels, and the ranks of members with their rights.</summary>
[Table("GuildInfo.txt")]
public sealed class GuildInfo
{
    public GuildCreateCondition _GuildCreateCondition;
    /// <summary>Keyed by guild level.</summary>
    public Dictionary<int, GuildLevelInfo> _GuildLevelInfoList;
    /// <summary>Keyed by rank in the guild, from 1 for the leader to 5 for ordinary members.</summary>
    public Dictionary<int, GuildRoleInfo> _GuildRoleInfoList;
}

/// <summary>Rules for founding, joining and renaming guilds.</summary>
public sealed class GuildCreateCondition
{
    [Unread] public int CreatorLv;
    /// <summary>Price for founding a guild, in gems.</summary>
    public int CreatorCsot;
    /// <summary>The player level required to found or join a guild.</summary>
    public int MemberLv;
    /// <summary>Number of founding signatures that a new guild needs. Each player who joins the founder counts as a signature.</summary>
    public int SignatureNumber;
    [Unread] public int SignatureTime;
    /// <summary>Seconds for which a player who has left a guild can't join or found another one.</summary>
    public int LeftTime;
    /// <summary>Seconds until an application expires.</summary>
    public int OverTime;
    [Unread] public int CoolDownNPC;
    [Unread] public int FreeTeleport;
    [Unread] public int CoolDownGuild;
    [Unread] public int Item;
    [Unread] public int ItemValue;
    /// <summary>Price for renaming the guild, in gems.</summary>
    public int RenameCost;
    [Unread] public int MaxCost;
    /// <summary>Text id of the notice for guilds that have written none.</summary>
    [TextId] public int GuildDesc;
    [Unread] public int UnlockGuildlv;
    [Unread] public int UnlockQuest;
    [Unread] public int GuildDesc2;
    [Unread] public int GuildDesc3;
    [Unread] public int GuildDesc4;
    [Unread] public int PointX;
    [Unread] public int PointY;
    [Unread] public int WhetherGift;
    [Unread] public int worldTeleport;
    [Unread] public int CoolDownWorld;
    [Unread] public int Item2;
    [Unread] public int ItemValue2;
    [Unread] public int Setting;
    [Unread] public int InviteNumber;
    /// <summary>Seconds that must pass between two invitations.</summary>
    public int InviteTime;
    [Unread] public int TitleMax;
}

/// <summary>What a guild level allows.</summary>
public sealed class GuildLevelInfo
{
    [RowId] public int Lv;
    /// <summary>Maximum number of members.</summary>
    public int Member;
    /// <summary>Price of the upgrade to this level, paid from the guild's funds.</summary>
    public int UpCost;
    [Unread] public int CoreLevel;
}

/// <summary>A rank in a guild, with its rights.</summary>
public sealed class GuildRoleInfo
{
    [Unread][TextId] public int TitleId;
    [Unread] public string TitleName;
    /// <summary>Maximum number of members who can hold the rank.</summary>
    public int TitleNumber;
    /// <summary>Ids of the rights that the rank gives. Only 80007 has an effect: the right to enter and change the guild's territory.</summary>
    public List<int> RightList;
}
