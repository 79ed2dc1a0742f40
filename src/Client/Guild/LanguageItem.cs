namespace Vantor.UI.Guild;

/// <summary>A text of <see cref="GuildInfoChoosePanel"/>.</summary>
public sealed class LanguageItem : SkinPart, ISelectableItem
{
    private Action<int>? _choose;
    private int _index;

    public void InitLanguageItem(int index, string text, Action<int> choose)
    {
        _index = index;
        _choose = choose;
        Controls.Get<Label>("Text_Language").Text = Label.Escape(text);
    }

    public void SetSelected(bool selected) => Controls.Get("GO_ImageSel").SetActive(selected);

    public int GetItemId() => _index;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => _choose?.Invoke(_index));
}
