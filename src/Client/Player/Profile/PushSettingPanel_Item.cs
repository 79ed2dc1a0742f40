namespace Vantor.UI.Account;

/// <summary>One kind of message, with its switch.</summary>
public sealed class PushSettingPanel_Item : SkinPart
{
    private int _Id;
    private bool _Selected;

    /// <summary>With the kind, and whether it is switched on now. Told only when that has changed.</summary>
    public event Action<int, bool>? OnPushItemClick;

    public void Show(int Id, int TextId, bool Selected)
    {
        (_Id, _Selected) = (Id, Selected);
        var toggle = Controls.Get<Toggle>("Toggle");
        toggle.Owner.GetComponentInChildren<Label>()!.Text = Text(TextId);
        toggle.IsOn = Selected;
    }

    protected override void Created() => Controls.Get<Toggle>("Toggle").Changed.Add(OnChanged);

    private void OnChanged(bool isOn)
    {
        if (isOn != _Selected)
        {
            _Selected = isOn;
            OnPushItemClick?.Invoke(_Id, isOn);
        }
    }
}
