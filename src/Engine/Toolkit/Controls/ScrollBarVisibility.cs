namespace Vantor.Engine;

/// <summary>When a <see cref="ScrollView"/> shows its scroll bars.</summary>
public enum ScrollBarVisibility
{
    /// <summary>While there is something to scroll.</summary>
    WhenNeeded,
    Always,
    Never,
}
