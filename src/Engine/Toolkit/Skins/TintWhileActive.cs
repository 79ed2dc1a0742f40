namespace Vantor.Engine;

/// <summary>Gives a graphic another colour as long as this object is shown: the name of a tab that is chosen.</summary>
public sealed class TintWhileActive : Component
{
    public Graphic? Target;
    public Color Color = Color.White;

    [Saved] private Color _before = Color.White;

    protected override void Activated()
    {
        if (Target != null)
        {
            (_before, Target.Color) = (Target.Color, Color);
        }
    }

    protected override void Deactivated()
    {
        if (Target != null)
        {
            Target.Color = _before;
        }
    }
}
