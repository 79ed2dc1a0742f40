using GmInterface;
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

    private readonly List<MiniChatMsgItem> _curShowItem = [];
    private RectTransform _moveObj = null!;

    /// <summary>
    /// Whether the world channel has had a message that the player can read. From then on, messages in foreign languages are left
    /// out, because there are only a few lines.
    /// </summary>
    private bool _hasReadableMessage;

    /// <summary>Adds a message, unless it is older than the latest line.</summary>
    public void OnMsgAdd(ChatMessageData message)
    {
        if (_curShowItem.Count > 0 && message.sendTime < _curShowItem[^1].msgData.sendTime)
        {
            return;
        }
        if (message.channelType == (int)ChannelType.World)
        {
            if (IsForeign(message))
            {
                if (_hasReadableMessage)
                {
                    return;
                }
            }
            else if (!_hasReadableMessage)
            {
                _hasReadableMessage = true;
                _curShowItem.FindAll(static line => line.msgData.channelType == (int)ChannelType.World).ForEach(Remove);
            }
        }
        AddMsgItem(message);
        var height = ((RectTransform)_curShowItem[^1].Transform).Size.Y;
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

    private void AddMsgItem(ChatMessageData message)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Chat.Prefab.MiniChatMsgItem_prefab;
        var line = ResourcesManager.Instance.Instantiate(skin, _moveObj, false)!.GetOrAddComponent<MiniChatMsgItem>();
        line.Init(message);
        _curShowItem.Add(line);
        if (_curShowItem.Count > _maxLines)
        {
            Remove(_curShowItem[0]);
        }
    }

    private void Remove(MiniChatMsgItem line)
    {
        _curShowItem.Remove(line);
        ResourcesManager.Instance.Destroy(line.Owner);
    }

    private static bool IsForeign(ChatMessageData message) => message.msgType == ChatMsgType.Text && message.senderId != PlayerSys.OwnId
        && (LANGUAGE_TYPE)GameStringMgr.GetInstance().CurLanguageId == LANGUAGE_TYPE.LtEn && message.msgContent.Any(static letter => letter is >= '\u4E00' and <= '\u9FBB');
}
