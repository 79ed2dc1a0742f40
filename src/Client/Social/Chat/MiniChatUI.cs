using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <summary>The latest chat messages on the main screen. New lines slide in from below.</summary>
public sealed partial class MiniChatUI : Component
{
    private const float _slideSeconds = 0.25f;

    /// <summary>Number of lines that are kept: the visible ones, and one that is sliding out.</summary>
    private const int _maxLines = 3;

    private static readonly int[] _greetingTexts = [855006, 855007];

    /// <summary>The lines, the oldest first.</summary>
    private readonly List<MiniChatMsgItem> _curShowItem = [];

    /// <summary>The element that contains the lines, and slides up with them.</summary>
    private RectTransform _moveObj = null!;

    /// <summary>Adds a message, unless it is older than the latest line.</summary>
    public void OnMsgAdd(ChatMessageData message)
    {
        if (_curShowItem.Count > 0 && message.sendTime < _curShowItem[^1].msgData.sendTime)
        {
            return;
        }
        var freedHeight = AddMsgItem(message);
        Layout.Rebuild(_moveObj);
        var height = ((RectTransform)_curShowItem[^1].Transform).Size.Y - freedHeight;
        Tween.KillAll(_moveObj);
        _moveObj.AnchoredPosition = _moveObj.AnchoredPosition with { Y = -height };
        _moveObj.TweenAnchoredPosition(_moveObj.AnchoredPosition with { Y = 0 }, _slideSeconds);
    }

    protected override void Created()
    {
        _moveObj = (RectTransform)Owner.GetComponentInParent<ControlIndex>()!.Get("MoveObj").Transform;
        foreach (var text in _greetingTexts)
        {
            AddMsgItem(new ChatMessageData { channelType = (int)ChannelType.System, msgContent = Text(text) });
        }
    }

    /// <summary>Adds a message, and shortens the previous message to one row. Returns the height that this frees.</summary>
    private float AddMsgItem(ChatMessageData message)
    {
        var freedHeight = _curShowItem.Count == 0 ? 0 : _curShowItem[^1].Shorten();
        var skin = ABResourcesFolder.GetInstance().UI.Chat.Prefab.MiniChatMsgItem_prefab;
        var line = ResourcesManager.Instance.Instantiate(skin, _moveObj)!.GetOrAddComponent<MiniChatMsgItem>();
        line.Init(message, _moveObj.Size.X);
        _curShowItem.Add(line);
        if (_curShowItem.Count > _maxLines)
        {
            Remove(_curShowItem[0]);
        }
        return freedHeight;
    }

    private void Remove(MiniChatMsgItem line)
    {
        _curShowItem.Remove(line);
        ResourcesManager.Instance.Destroy(line.Owner);
    }
}
