using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <summary>A line of the chat on the main screen, with the channel, the sender's guild and name, and the message.</summary>
public sealed class MiniChatMsgItem : Component
{
    private static readonly Dictionary<int, string> _channelColors = new()
    {
        [(int)ChannelType.System] = "#FFC93C",
        [(int)ChannelType.World] = "#62D7F5",
        [(int)ChannelType.Guild] = "#B8F05A",
        [(int)ChannelType.Nearby] = "#F59AD8",
        [(int)ChannelType.Team] = "#FF954A",
        [(int)ChannelType.PrivateChat] = "#FFF4DC",
        [(int)ChannelType.TeamHall] = "#C9A2F8",
    };

    public ChatMessageData msgData { get; private set; } = null!;

    public void Init(ChatMessageData message)
    {
        msgData = message;
        var title = Text(SchemeMgr.singleton.GetChatInfoMgr().GetChatInfo(message.channelType)!.Title);
        var guild = message.guildName == "" ? "" : $"[{Label.Escape(message.guildName)}]";
        var sender = message.channelType == (int)ChannelType.System ? "" : $" {Label.Escape(message.name)}";
        var line = GetComponent<Label>()!;
        // After a line break, the rest of a message would look like a message of its own, possibly one of the game.
        line.Text = $"{GetColorChannelName(message.channelType, title)}{guild}{sender}{Colon}{ChatMsgFactory.GetLine(message)}".Replace('\n', ' ');
    }

    private static string GetColorChannelName(int channelType, string name) => $"<color={_channelColors[channelType]}>[{name}]</color>";
}
