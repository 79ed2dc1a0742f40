using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <summary>A line of the chat on the main screen: channel, guild, name and words.</summary>
public sealed class MiniChatMsgItem : Component
{
    private static readonly Dictionary<int, string> _channelColors = new()
    {
        [(int)ChannelType.System] = "#FBB004",
        [(int)ChannelType.World] = "#00C7FF",
        [(int)ChannelType.Guild] = "#00F8B5",
        [(int)ChannelType.Nearby] = "#D920FD",
        [(int)ChannelType.Team] = "#F3C92B",
        [(int)ChannelType.PrivateChat] = "#64FB00",
        [(int)ChannelType.TeamHall] = "#C7FB1E",
    };

    public ChatMessageData msgData { get; private set; } = null!;

    public void Init(ChatMessageData message)
    {
        msgData = message;
        var title = Text(SchemeMgr.singleton.GetChatInfoMgr().GetChatInfo(message.channelType)!.Title);
        var guild = message.guildName == "" ? "" : $"[{Label.Escape(message.guildName)}]";
        var sender = message.channelType == (int)ChannelType.System ? "" : $"{Label.Escape(message.name)}: ";
        var words = ChatMsgFactory.GetSimpleText(message);
        GetComponent<Label>()!.Text = $"<color={_channelColors[message.channelType]}>[{title}]</color> {guild}{sender}{words}";
    }
}
