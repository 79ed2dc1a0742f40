using Vantor.Game.WorldMap;
using Vantor.Sys.Guild;

namespace Vantor.Sys.Chat.Data;

/// <summary>A channel and all that was said in it since the player came.</summary>
public sealed class ChannelData(int channelType, ulong channelUserId, string channelName, string faceId)
{
    public int channelType { get; } = channelType;

    /// <summary>The other player of a private chat, else 0.</summary>
    public ulong channelUserId { get; } = channelUserId;

    /// <summary>The other player's name; empty for other channels.</summary>
    public string channelName = channelName;

    public string faceId = faceId;

    public List<ChatMessageData> msgList { get; } = [];

    public string channelKey => KeyOf(channelType, channelUserId);

    /// <summary>To whom a message of this channel goes: the player, the guild or the team. 0 for all, or when there is none.</summary>
    public ulong targetUserId => (ChannelType)channelType switch
    {
        ChannelType.Guild => GuildSys.GetInstance().GuildData?.GuildId ?? 0,
        ChannelType.Team => TeamController.singleton.myTeamId,
        _ => channelUserId,
    };

    /// <summary>Names a channel wherever one is looked up, and its file.</summary>
    public static string KeyOf(int channelType, ulong userId) => FormattableString.Invariant($"{channelType}_{userId}");
}
