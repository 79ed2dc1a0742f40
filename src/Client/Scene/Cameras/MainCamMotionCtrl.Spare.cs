namespace Vantor.Game;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MainCamMotionCtrl
{
    public void ShakeTypeA() => CamDoShake(4, 0.2f, 0);
}
