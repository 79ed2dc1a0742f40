namespace Vantor.UI.Account;

/// <summary>A row with a kind of push notification and its switch.</summary>
public sealed class PushSettingPanel_Item : SkinPart
{
    private int _Id;
    private bool _Selected;

    /// <summary>Raised when the player turns the switch; the arguments are the kind of notification and whether it is now on.</summary>
    public event Action<int, bool>? OnPushItemClick;

    /// <param name="Id">The kind of notification.</param>
    /// <param name="Selected">Whether these notifications are on.</param>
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
