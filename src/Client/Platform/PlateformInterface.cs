namespace Vantor.Sys;

/// <summary>The way to the platform that the game runs on.</summary>
public sealed class PlateformInterface : Sys_Singleton<PlateformInterface>
{
    private IPlateform _aPlateform = new Win_Interface();

    public IPlateform GetPlateformInterface() => _aPlateform;

    /// <summary>Puts another platform in place of this one, before the game starts.</summary>
    public void SetPlateformInterface(IPlateform platform) => _aPlateform = platform;

    public void Init() => _aPlateform.InitVantorSDK();

    public void AutoLogin() => _aPlateform.AutoLogin();

    public void OnApplicationQuit() => _aPlateform.Uninitialize();
}
