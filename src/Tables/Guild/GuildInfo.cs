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
    public int CreatorLv;
    /// <summary>Gems for founding a guild.</summary>
    public int CreatorCsot;
    public int MemberLv;
    /// <summary>Signatures that a new guild needs.</summary>
    public int SignatureNumber;
    public int SignatureTime;
    /// <summary>Seconds before a player who left a guild can join or found another.</summary>
    public int LeftTime;
    public int OverTime;
    public int CoolDownNPC;
    public int FreeTeleport;
    public int CoolDownGuild;
    public int Item;
    public int ItemValue;
    /// <summary>Gems.</summary>
    public int RenameCost;
    public int MaxCost;
    /// <summary>The notice of a guild that has written none.</summary>
    [TextId] public int GuildDesc;
    public int UnlockGuildlv;
    public int UnlockQuest;
    public int GuildDesc2;
    public int GuildDesc3;
    public int GuildDesc4;
    public int PointX;
    public int PointY;
    public int WhetherGift;
    public int worldTeleport;
    public int CoolDownWorld;
    public int Item2;
    public int ItemValue2;
    public int Setting;
    public int InviteNumber;
    /// <summary>Seconds between two invitations.</summary>
    public int InviteTime;
    public int TitleMax;
}

public sealed class GuildLevelInfo
{
    [RowId] public int Lv;
    /// <summary>The most members.</summary>
    public int Member;
    /// <summary>Guild money to reach this level.</summary>
    public int UpCost;
    public int CoreLevel;
}

public sealed class GuildRoleInfo
{
    [TextId] public int TitleId;
    public string TitleName;
    /// <summary>How many members can hold the rank.</summary>
    public int TitleNumber;
    /// <summary>The rights of the rank, 80001 to 80016.</summary>
    public List<int> RightList;
}
