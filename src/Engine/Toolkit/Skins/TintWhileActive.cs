namespace Vantor.Engine;

/// <summary>Gives a graphic, such as the name of the selected tab, another colour while this object is active.</summary>
[ForContent]
public sealed class TintWhileActive : Component
{
    public Graphic? Target;
    public Color Color = Color.White;

    [Saved] private Color _originalColor = Color.White;

    protected override void Activated()
    {
        if (Target != null)
        {
            (_originalColor, Target.Color) = (Target.Color, Color);
        }
    }

    protected override void Deactivated()
    {
        if (Target != null)
        {
            Target.Color = _originalColor;
        }
    }
}
