namespace Vantor.UI.Compents;

/// <summary>A bar for a value and its maximum, with a text like "3/10".</summary>
[ForContent]
public sealed class AttributeCtrl : SkinPart
{
    public void SetValue(int v, int Max)
    {
        Controls.Get<Label>("Text").Text = $"{v}/{Max}";
        Controls.Get<Image>("Image2").FillAmount = (float)v / Max;
    }
}
