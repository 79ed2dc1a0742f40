namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class WorldMapCameraImpl
{
    /// <summary>Releases the camera controller. The next access to <see cref="cameraCtrl"/> creates a new one.</summary>
    public void Free()
    {
        cameraCtrl.Free();
        _cameraCtrl = null;
    }
}
