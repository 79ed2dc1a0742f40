namespace Vantor.Game;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MainCamMotionCtrl
{
    /// <summary>Shakes the camera very quickly, only along the x axis.</summary>
    public void ShakeTypeA() => CamDoShake(speed: 4, xOfs: 0.2f, zOfs: 0);

    /// <summary>Does nothing. Kept because code outside of this repository may call it.</summary>
    public void CamShakeTypeOne()
    {
    }
}
