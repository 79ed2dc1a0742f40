namespace Vantor.Engine;

/// <summary>Of its toggles at most one is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>The one that is on may be switched off.</summary>
    public bool AllowsNone;
}
