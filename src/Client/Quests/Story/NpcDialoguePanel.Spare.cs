namespace Vantor.UI.Dialogue;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class NpcDialoguePanel
{
    /// <summary>Characters a second.</summary>
    private const float _speed = 20;

    /// <summary>For a button that calls the conversation off.</summary>
    public void OnBtnCloseClick() => Close();

    /// <summary>Shows the next line without its voice. Its letters come one by one, and nobody goes on before the last one.</summary>
    public void PlayAnim()
    {
        _btnNext.SetActive(false);
        _textDialogue.Text = Text(_group!.dialogues[_curDialogueIndex].Desc);
        _textDialogue.VisibleCharacters = 0;
        var length = _textDialogue.ShownText.Length;
        Tween.To(() => _textDialogue.VisibleCharacters, count => _textDialogue.VisibleCharacters = count, length, length / _speed)
            .SetEase(Ease.Linear).SetTarget(_textDialogue).OnComplete(() =>
            {
                _textDialogue.VisibleCharacters = int.MaxValue;
                GoOn();
            });
    }
}
