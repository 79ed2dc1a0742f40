namespace Vantor.UI.Account;

/// <summary>A paper that can be read, among others of its kind.</summary>
public sealed class BindButton : SkinPart
{
    private static readonly string[] _icons = ["Icon_Terms", "Icon_Privacy", "Icon_Other"];

    private Action? _read;

    /// <param name="kind">1 is what both sides promise, 2 what is kept about the player.</param>
    public void Show(string name, int kind, Action read)
    {
        _read = read;
        Controls.Get<Label>("Text").Text = Label.Escape(name);
        var shown = kind is 1 or 2 ? kind - 1 : 2;
        for (var i = 0; i < _icons.Length; i++)
        {
            Controls.Get(_icons[i]).SetActive(i == shown);
        }
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => _read?.Invoke());
}
