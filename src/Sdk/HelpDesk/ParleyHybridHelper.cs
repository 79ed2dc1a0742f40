namespace Vantor.SDK;

/// <summary>Opens the phone's help desk, which is prepared when the SDK starts. Does nothing on other devices: the game opens a web page.</summary>
public sealed partial class ParleyHybridHelper
{
    public static ParleyHybridHelper ShareInstance => Shared.Of<ParleyHybridHelper>();
}
