using Vantor.Sys.Chat.Data;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.ChatFriend;

/// <summary>A message with the sender's portrait. A click on the portrait shows details about the sender.</summary>
public sealed partial class ChatMsgItemContent : SkinPart
{
    private const float MAX_WIDTH = 460;
    private const float MIN_WIDTH = 50;
    private const int _emojiSize = 30;

    /// <summary>Difference in size between the speech bubble and its text.</summary>
    private static readonly Vector2 _border = new(40, 30);
    private static readonly Vector2 _stickerSize = new(80, 80);

    private LinkImageText _txtMsg = null!;
    private ChatMessageData? _data;

    /// <summary>Shows a message, and returns the height of its speech bubble.</summary>
    public float Init(ChatMessageData message, string linkColor)
    {
        _data = message;
        Controls.Get<Image>("PlayerIcon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(message.faceId);
        if (Controls.GetObjectComponent<Label>("PlayerName") is var name && name != null) // the player's own messages have no name above them
        {
            name.Text = Label.Escape(message.name);
            var guild = Controls.Get<Label>("GuildName");
            guild.Owner.SetActive(message.guildName != "");
            guild.Text = $"[{Label.Escape(message.guildName)}]";
        }
        var isSticker = message.msgType == ChatMsgType.Picture;
        Controls.Get("Image").SetActive(isSticker);
        _txtMsg.Owner.SetActive(!isSticker);
        var size = isSticker ? ShowSticker(message.msgContent) : ScrollItemBase_AdaptiveHeight.GetTextSize(TextOf(message, linkColor), _txtMsg, MAX_WIDTH, MIN_WIDTH);
        _txtMsg.Alignment = _txtMsg.PreferredSize.X < MIN_WIDTH ? Alignment.UpperCenter : Alignment.UpperLeft; // centres short texts, such as a single emoji
        var bubbleSize = size + _border;
        ((RectTransform)Controls.Get("Bg").Transform).SizeDelta = bubbleSize;
        return bubbleSize.Y;
    }

    protected override void Created()
    {
        _txtMsg = Controls.Get<LinkImageText>("Text_Msg");
        _txtMsg.funLoadSprite = static name => ChatFriendUIMgr.instance?.GetImage(name);
        _txtMsg.onHrefClick.Add(_ => OnHerfClick());
        Controls.OnClick("Btn_Player", OnBtnPlayerClick);
    }

    private static string TextOf(ChatMessageData message, string linkColor) => message.msgType == ChatMsgType.Herf
        ? ChatMsgFactory.ParseHrefCode(message.msgContent, clickable: true, linkColor)
        : ChatMsgFactory.GetEmojiText_Full(message.msgContent, _emojiSize);

    private void OnBtnPlayerClick() => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_data!.senderId, ModuleType.Chat);

    /// <summary>Shows a sticker, and returns its size.</summary>
    private Vector2 ShowSticker(string code)
    {
        Controls.Get<Image>("Image").Sprite = ChatFriendUIMgr.instance!.GetImage(code.Trim('[', ']'));
        return _stickerSize;
    }
}
