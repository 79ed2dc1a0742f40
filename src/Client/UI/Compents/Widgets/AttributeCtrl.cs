namespace Vantor.UI.Compents;

/// <summary>A value of a limited number, as a bar with "3/10".</summary>
public sealed class AttributeCtrl : Component
{
    public void SetValue(int v, int Max)
    {
        var controls = GetComponent<ControlIndex>()!;
        controls.Get<Label>("Text").Text = $"{v}/{Max}";
        controls.Get<Image>("Image2").FillAmount = (float)v / Max;
    }
}
