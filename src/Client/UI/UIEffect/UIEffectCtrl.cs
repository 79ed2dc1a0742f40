namespace Vantor.UI.UIEffect;

/// <summary>Holds the id of the effect that screens play on a control.</summary>
[ForContent]
public sealed class UIEffectCtrl : Component
{
    public int UIEffectId;
}
