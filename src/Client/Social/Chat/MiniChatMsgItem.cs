using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <summary>A message in the chat on the main screen, with the channel and the sender's guild and name. Long messages take two rows.</summary>
public sealed class MiniChatMsgItem : SkinPart
{
    /// <summary>Height of a row of text, in canvas units. The chat on the main screen has room for two rows.</summary>
    private const float _rowHeight = 19;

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

    /// <param name="width">The width of the message together with its channel.</param>
    public void Init(ChatMessageData message, float width)
    {
        msgData = message;
        var title = Text(SchemeMgr.singleton.GetChatInfoMgr().GetChatInfo(message.channelType)!.Title);
        var guild = message.guildName == "" ? "" : $"[{Label.Escape(message.guildName)}] ";
        var hasSender = message.channelType != (int)ChannelType.System;
        var sender = hasSender ? Label.Escape(message.name) : "";
        const string wideSpace = "\u00A0"; // a usual space at the end of a label has no width
        var channel = Controls.Get<Label>("Text_Channel");
        channel.Text = GetColorChannelName(message.channelType, title) + (hasSender ? wideSpace : "");
        const string leftToRightMark = "\u200E"; // otherwise, a name in Arabic or Hebrew would stand behind its message
        var text = Controls.Get<Label>("Text_Msg");
        text.Text = $"{leftToRightMark}{guild}{sender}{Colon}{ChatMsgFactory.GetLine(message)}".Replace('\n', ' '); // line breaks would waste the two rows
        var textWidth = width - channel.PreferredSize.X;
        text.Owner.GetOrAddComponent<LayoutElement>().Preferred = new Vector2(textWidth, Math.Min(text.GetHeightForWidth(textWidth), 2 * _rowHeight));
    }

    /// <summary>Leaves only the first row, because the next message needs the second one. Returns the height that this frees.</summary>
    public float Shorten()
    {
        var element = Controls.Get("Text_Msg").GetComponent<LayoutElement>()!;
        var height = element.Preferred.Y;
        element.Preferred = element.Preferred with { Y = Math.Min(height, _rowHeight) };
        return height - element.Preferred.Y;
    }

    private static string GetColorChannelName(int channelType, string name) => $"<color={_channelColors[channelType]}>[{name}]</color>";
}
