namespace Vantor.UI.Compents;

/// <summary>A bar that shows how many of a number are there: "3/10".</summary>
public sealed class UpgradeProcess3 : Component
{
    public void Show(int MaxValue, int CurValue)
    {
        var controls = GetComponent<ControlIndex>()!;
        controls.Get<Label>("Text_Value").Text = $"{CurValue}/{MaxValue}";
        controls.Get<Image>("Image_pro").FillAmount = (float)CurValue / MaxValue;
    }
}
