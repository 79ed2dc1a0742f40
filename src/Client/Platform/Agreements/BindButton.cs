namespace Vantor.UI.Account;

/// <summary>A button in the list of agreements that opens an agreement for reading.</summary>
public sealed class BindButton : SkinPart
{
    private static readonly string[] _icons = ["Icon_Terms", "Icon_Privacy", "Icon_Other"];

    private Action? _onClick;

    /// <param name="kind">1 for terms of use, 2 for a privacy policy; other values get a general icon.</param>
    public void Show(string name, int kind, Action onClick)
    {
        _onClick = onClick;
        Controls.Get<Label>("Text").Text = Label.Escape(name);
        var shownIcon = kind is 1 or 2 ? kind - 1 : 2;
        for (var i = 0; i < _icons.Length; i++)
        {
            Controls.Get(_icons[i]).SetActive(i == shownIcon);
        }
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => _onClick?.Invoke());
}
