using FriendMsg;

namespace Vantor.Sys.Friend;

/// <summary>A friend request, and the player who has sent it.</summary>
public sealed class Friend_Data_Apply(FRIEND_ROLE_APPLY apply)
{
    public ulong userId { get; } = apply.UserId;

    /// <summary>When the request was sent, in seconds of the server clock.</summary>
    public long applyTime { get; } = apply.ApplyTime;

    public string name { get; } = apply.Name;

    public string playerIcon { get; } = apply.Face;

    /// <summary>Id of the player's guild; 0 for none.</summary>
    public ulong guildId { get; } = apply.GuildId;

    public string guildName { get; } = apply.GuildName;

    public int lv { get; } = apply.Level;

    /// <summary>The player's power.</summary>
    public ulong attack { get; } = apply.FightingPower;
}
