using Vantor.Game.WorldMap;
using Vantor.Sys.Guild;

namespace Vantor.Sys.Chat.Data;

/// <summary>A channel of the chat, with its messages.</summary>
public sealed class ChannelData(int channelType, ulong channelUserId, string channelName, string faceId)
{
    public int channelType { get; } = channelType;

    /// <summary>Id of the other player in a private chat; otherwise 0.</summary>
    public ulong channelUserId { get; } = channelUserId;

    /// <summary>Name of the other player in a private chat; otherwise empty.</summary>
    public string channelName = channelName;

    /// <summary>Portrait of the other player in a private chat; otherwise empty.</summary>
    public string faceId = faceId;

    public List<ChatMessageData> msgList { get; } = [];

    public string channelKey => KeyOf(channelType, channelUserId);

    /// <summary>Id of the player, guild or team that gets the channel's messages. 0 for public channels, or without a guild or team.</summary>
    public ulong targetUserId => (ChannelType)channelType switch
    {
        ChannelType.Guild => GuildSys.GetInstance().GuildData?.GuildId ?? 0,
        ChannelType.Team => TeamController.singleton.myTeamInfo?.teamId ?? 0,
        _ => channelUserId,
    };

    /// <summary>Returns the key of a channel, which is also the name of the file with its saved messages.</summary>
    public static string KeyOf(int channelType, ulong userId) => FormattableString.Invariant($"{channelType}_{userId}");
}
