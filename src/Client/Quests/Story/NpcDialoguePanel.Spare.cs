namespace Vantor.UI.Dialogue;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class NpcDialoguePanel
{
    /// <summary>Characters per second.</summary>
    private const float _speed = 20;

    /// <summary>Closes the conversation. For a button that cancels it.</summary>
    public void OnBtnCloseClick() => Close();

    /// <summary>Shows the next line letter by letter, without its voice. The player can only continue afterwards.</summary>
    public void PlayAnim()
    {
        _btnNext.SetActive(false);
        _textDialogue.Text = Text(_group!.dialogues[_curDialogueIndex].Desc);
        _textDialogue.VisibleCharacters = 0;
        var length = _textDialogue.PlainText.Length;
        Tween.To(() => _textDialogue.VisibleCharacters, count => _textDialogue.VisibleCharacters = count, length, length / _speed)
            .SetEase(Ease.Linear).SetTarget(_textDialogue).OnComplete(() =>
            {
                _textDialogue.VisibleCharacters = int.MaxValue;
                PrepareNextLine();
            });
    }
}
