namespace Vantor.UI.Compents;

/// <summary>A progress bar with its two numbers, such as "3/10".</summary>
[ForContent]
public sealed class UpgradeProcess3 : SkinPart
{
    public void Show(int MaxValue, int CurValue)
    {
        Controls.Get<Label>("Text_Value").Text = $"{CurValue}/{MaxValue}";
        Controls.Get<Image>("Image_pro").FillAmount = (float)CurValue / MaxValue;
    }
}
