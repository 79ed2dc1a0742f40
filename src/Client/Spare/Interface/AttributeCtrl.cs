namespace Vantor.UI.Compents;

/// <summary>A value of a limited number, as a bar with "3/10".</summary>
public sealed class AttributeCtrl : SkinPart
{
    public void SetValue(int v, int Max)
    {
        Controls.Get<Label>("Text").Text = $"{v}/{Max}";
        Controls.Get<Image>("Image2").FillAmount = (float)v / Max;
    }
}
