namespace Vantor.UI.Guild;

/// <summary>A row of <see cref="GuildInfoChoosePanel"/>, with a language or another text that the player can choose.</summary>
public sealed class LanguageItem : SkinPart, ISelectableItem
{
    private int _index;

    /// <summary>Raised when the player clicks the text; the argument is its index.</summary>
    public event Action<int>? OnLanguageItemClickEvent;

    public void InitLanguageItem(int index, string text)
    {
        _index = index;
        Controls.Get<Label>("Text_Language").Text = Label.Escape(text);
    }

    public void SetSelected(bool selected) => Controls.Get("GO_ImageSel").SetActive(selected);

    public int GetItemId() => _index;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => OnLanguageItemClickEvent?.Invoke(_index));
}
