namespace Vantor.UI.UIEffect;

/// <summary>Marks a control with the effect that screens play on it.</summary>
public sealed class UIEffectCtrl : Component
{
    public int UIEffectId;
}
