namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class WorldMapCameraImpl
{
    /// <summary>The next use makes the controller anew.</summary>
    public void Free()
    {
        cameraCtrl.Free();
        _cameraCtrl = null;
    }
}
