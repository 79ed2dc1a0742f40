using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <content>Emoji to put into a message, and stickers to send.</content>
public sealed partial class ChatFriendPanel
{
    /// <summary>Names of the toggles that show the emoji and the stickers (<see cref="ExpressionType.Hero"/>).</summary>
    private static readonly Dictionary<ExpressionType, string> _setToggles = new() { [ExpressionType.Emoji] = "Toggle_Emoji", [ExpressionType.Hero] = "Toggle_Girl" };

    private InfiniteScrollView2 _expressions = null!;
    private SceneObject _expressionItem = null!;
    private ExpressionType _curExpressionType;

    private void InitEmojiPicker()
    {
        _expressionItem = Skins.ExpressionItem_prefab.LoadTemplate();
        _expressions = Controls.Get<InfiniteScrollView2>("Content_Expression");
        _expressions._OnItemShow += (cell, index) => cell.GetOrAddComponent<ChatExpressionItem>().Init(_curExpressionType, index, OnExpressionClick);
        foreach (var (set, toggle) in _setToggles)
        {
            Controls.OnClick(toggle, () => ShowSet(set));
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
            ShowSet(_curExpressionType);
        }
    }

    private void ShowSet(ExpressionType set)
    {
        const int emojiColumns = 10;
        const int stickerColumns = 6;
        _curExpressionType = set;
        foreach (var (other, toggle) in _setToggles)
        {
            Controls.Get(toggle).Transform.Find("Select")!.Owner.SetActive(other == set);
        }
        _expressions.constraintCount = set == ExpressionType.Emoji ? emojiColumns : stickerColumns;
        _expressions.Init((set == ExpressionType.Emoji ? Mgr.emoji_1 : Mgr.emoji_2).Count, _expressionItem);
    }

    private void OnExpressionClick(ExpressionType set, int index)
    {
        if (set == ExpressionType.Emoji)
        {
            _input.AddEmoji(set, index);
            ShowEmojiPicker(false);
        }
        else if (SendChatMsg(ChatMsgFactory.GetEmojiCode(set, index), ChatMsgType.Picture))
        {
            ShowEmojiPicker(false);
        }
    }
}
