namespace Vantor.UI.Compents;

/// <summary>Base class of parts of a screen that have their own skin: rows, cells and pages.</summary>
public abstract class SkinPart : Component
{
    /// <summary>The named controls of the part.</summary>
    protected ControlIndex Controls => GetComponent<ControlIndex>()!;
}
