namespace Vantor.UI.Compents;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UpgradeButton
{
    /// <summary>Whether a touch on a cost tells what it is.</summary>
    public void SetCondtionClickEnable(bool v)
    {
        SetUp();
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

    /// <summary>For the dialog that asks for the consent to the price.</summary>
    public void OnBuyResourcePanelCallback(bool Result)
    {
        if (Result)
        {
            OnUpgradeButtonClickEvent?.Invoke();
        }
    }
}
