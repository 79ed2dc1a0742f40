namespace Vantor.SDK;

/// <summary>The help desk of phones, which is prepared when the SDK starts. On other devices it does nothing, and the game opens a web page instead.</summary>
public sealed partial class ParleyHybridHelper
{
    public static ParleyHybridHelper ShareInstance => Shared.Of<ParleyHybridHelper>();
}
