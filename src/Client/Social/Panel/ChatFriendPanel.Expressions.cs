using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <content>Emoji to put into a message, and stickers to send.</content>
public sealed partial class ChatFriendPanel
{
    /// <summary>Names of the toggles that show the emoji and the stickers (<see cref="ExpressionType.Hero"/>).</summary>
    private static readonly Dictionary<ExpressionType, string> _togglesByType = new()
    {
        [ExpressionType.Emoji] = "Toggle_Emoji",
        [ExpressionType.Hero] = "Toggle_Girl",
    };

    private InfiniteScrollView2 _expressions = null!;
    private SceneObject _expressionTemplate = null!;
    private ExpressionType _curExpressionType;

    private void InitEmojiPicker()
    {
        _expressionTemplate = Skins.ExpressionItem_prefab.LoadTemplate();
        _expressions = Controls.Get<InfiniteScrollView2>("Content_Expression");
        _expressions._OnItemShow += (cell, index) => cell.GetOrAddComponent<ChatExpressionItem>().Init(_curExpressionType, index, OnExpressionClick);
        foreach (var (type, toggle) in _togglesByType)
        {
            Controls.OnClick(toggle, () => ShowExpressions(type));
        }
        Controls.OnClick("Btn_Emotion", () => ShowEmojiPicker(!Controls.Get("GO_Expression").ActiveSelf));
        Controls.OnClick("Btn_Cover", () => ShowEmojiPicker(false));
    }

    /// <summary>Shows or hides the emoji and stickers.</summary>
    private void ShowEmojiPicker(bool isShown)
    {
        if (Controls.Get("GO_Expression").ActiveSelf == isShown)
        {
            return;
        }
        Controls.Get("GO_Expression").SetActive(isShown);
        Controls.Get("Btn_Cover").SetActive(isShown);
        if (isShown)
        {
            ShowExpressions(_curExpressionType);
        }
    }

    private void ShowExpressions(ExpressionType type)
    {
        const int emojiColumns = 10;
        const int stickerColumns = 6;
        _curExpressionType = type;
        foreach (var (other, toggle) in _togglesByType)
        {
            Controls.Get(toggle).Transform.Find("Select")!.Owner.SetActive(other == type);
        }
        _expressions.constraintCount = type == ExpressionType.Emoji ? emojiColumns : stickerColumns;
        _expressions.Init((type == ExpressionType.Emoji ? Mgr.emoji_1 : Mgr.emoji_2).Count, _expressionTemplate);
    }

    private void OnExpressionClick(ExpressionType type, int index)
    {
        if (type == ExpressionType.Emoji)
        {
            _input.AddEmoji(type, index);
            ShowEmojiPicker(false);
        }
        else if (SendChatMsg(ChatMsgFactory.GetEmojiCode(type, index), ChatMsgType.Picture))
        {
            ShowEmojiPicker(false);
        }
    }
}
