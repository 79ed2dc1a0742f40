using Vantor.UI.ChatFriend;

namespace Vantor.UI.WorldMap;

/// <summary>A sticker that the player can show above their island.</summary>
public sealed class WorldSelectEmojiItem : SkinPart
{
    private Action<WorldSelectEmojiItem>? _onItemClick;

    /// <summary>Index among all stickers.</summary>
    public int index { get; private set; }

    /// <param name="isFastItem">Whether the sticker is one of the quick choices, which use the panel's round background instead of their own.</param>
    public void Init(int sticker, Action<WorldSelectEmojiItem> onItemClick, bool isFastItem)
    {
        index = sticker;
        _onItemClick = onItemClick;
        Controls.Get<Image>("Emoji").Sprite = ChatFriendUIMgr.instance!.emoji_2[sticker];
        GetComponent<Image>()!.Enabled = !isFastItem;
    }

    protected override void Created() => Controls.OnClick("Emoji", () => _onItemClick?.Invoke(this));
}
