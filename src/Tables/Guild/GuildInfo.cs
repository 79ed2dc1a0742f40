namespace Vantor.Data.Scheme.Info;

/// <summary>What it takes to found a guild, its levels, and the ranks of its members with their rights.</summary>
[Table("GuildInfo.txt")]
public sealed class GuildInfo
{
    public GuildCreateCondition _GuildCreateCondition;
    /// <summary>By guild level.</summary>
    public Dictionary<int, GuildLevelInfo> _GuildLevelInfoList;
    /// <summary>By rank in the guild.</summary>
    public Dictionary<int, GuildRoleInfo> _GuildRoleInfoList;
}

public sealed class GuildCreateCondition
{
    [Unread] public int CreatorLv;
    /// <summary>Gems for founding a guild.</summary>
    public int CreatorCsot;
    /// <summary>The player level from which one can found or join a guild.</summary>
    public int MemberLv;
    /// <summary>Signatures that a new guild needs.</summary>
    public int SignatureNumber;
    [Unread] public int SignatureTime;
    /// <summary>Seconds before a player who left a guild can join or found another.</summary>
    public int LeftTime;
    /// <summary>Seconds until an application runs out.</summary>
    public int OverTime;
    [Unread] public int CoolDownNPC;
    [Unread] public int FreeTeleport;
    [Unread] public int CoolDownGuild;
    [Unread] public int Item;
    [Unread] public int ItemValue;
    /// <summary>Gems for another name.</summary>
    public int RenameCost;
    [Unread] public int MaxCost;
    /// <summary>The notice of a guild that has written none.</summary>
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
    /// <summary>Seconds between two invitations.</summary>
    public int InviteTime;
    [Unread] public int TitleMax;
}

public sealed class GuildLevelInfo
{
    [RowId] public int Lv;
    /// <summary>The most members.</summary>
    public int Member;
    /// <summary>Guild money to reach this level.</summary>
    public int UpCost;
    [Unread] public int CoreLevel;
}

public sealed class GuildRoleInfo
{
    [Unread][TextId] public int TitleId;
    [Unread] public string TitleName;
    /// <summary>How many members can hold the rank.</summary>
    public int TitleNumber;
    /// <summary>The rights of the rank, 80001 to 80016.</summary>
    public List<int> RightList;
}
