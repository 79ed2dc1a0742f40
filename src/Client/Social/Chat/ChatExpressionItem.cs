namespace Vantor.UI.ChatFriend;

/// <summary>An emoji or a sticker that the player can choose.</summary>
public sealed class ChatExpressionItem : SkinPart
{
    private ExpressionType _type;
    private int _index;
    private Action<ExpressionType, int>? _onItemClick;

    public void Init(ExpressionType type, int index, Action<ExpressionType, int> onItemClick)
    {
        _type = type;
        _index = index;
        _onItemClick = onItemClick;
        Controls.Get<Image>("Image").Sprite = ChatFriendUIMgr.instance!.GetImage($"{(int)type}_{index}");
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => _onItemClick?.Invoke(_type, _index));
}
