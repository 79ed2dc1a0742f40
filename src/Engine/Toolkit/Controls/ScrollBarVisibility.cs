namespace Vantor.Engine;

/// <summary>When a <see cref="ScrollView"/> shows its scroll bars.</summary>
public enum ScrollBarVisibility
{
    /// <summary>Only while the content is larger than the view.</summary>
    WhenNeeded,
    Always,
    Never,
}
