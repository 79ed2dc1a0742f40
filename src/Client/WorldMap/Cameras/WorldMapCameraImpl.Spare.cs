namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class WorldMapCameraImpl
{
    /// <summary>Releases the camera controller. The next access to <see cref="cameraCtrl"/> creates a new one.</summary>
    public void Free()
    {
        cameraCtrl.Free();
        _cameraCtrl = null;
    }
}
