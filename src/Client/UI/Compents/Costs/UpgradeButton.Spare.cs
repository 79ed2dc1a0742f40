namespace Vantor.UI.Compents;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UpgradeButton
{
    /// <summary>Sets whether the player can click a cost to see what it is. False also hides the background of each cost.</summary>
    public void SetCondtionClickEnable(bool v)
    {
        FindControls();
        foreach (var cost in Costs)
        {
            if (cost.obj.TryGetComponent<Image>(out var image))
            {
                image.Enabled = v;
            }
            if (cost.obj.TryGetComponent<Button>(out var button))
            {
                button.Enabled = v;
            }
        }
    }

    /// <summary>A callback for the dialog that asks the player to agree to the price. A yes counts as a click.</summary>
    public void OnBuyResourcePanelCallback(bool Result)
    {
        if (Result)
        {
            OnUpgradeButtonClickEvent?.Invoke();
        }
    }

    public bool GetButtonEnable()
    {
        FindControls();
        return _Button != null && _Button.Enabled;
    }
}
