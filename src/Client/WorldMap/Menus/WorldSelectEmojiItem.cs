using Vantor.UI.ChatFriend;

namespace Vantor.UI.WorldMap;

/// <summary>A sticker that the player can show above his home.</summary>
public sealed class WorldSelectEmojiItem : SkinPart
{
    private Action<WorldSelectEmojiItem>? _onItemClick;

    /// <summary>Among all stickers.</summary>
    public int index { get; private set; }

    /// <param name="isFastItem">One of those at hand, which need no ground of their own.</param>
    public void Init(int sticker, Action<WorldSelectEmojiItem> onItemClick, bool isFastItem)
    {
        index = sticker;
        _onItemClick = onItemClick;
        Controls.Get<Image>("Emoji").Sprite = ChatFriendUIMgr.instance!.emoji_2[sticker];
        GetComponent<Image>()!.Enabled = !isFastItem;
    }

    protected override void Created() => Controls.OnClick("Emoji", () => _onItemClick?.Invoke(this));
}
