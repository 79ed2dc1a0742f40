namespace Vantor.UI.Compents;

/// <summary>A part of a screen with a skin of its own: a row, a cell, a page.</summary>
public abstract class SkinPart : Component
{
    /// <summary>The named controls of the part.</summary>
    protected ControlIndex Controls => GetComponent<ControlIndex>()!;
}
