namespace Vantor.Sys;

/// <summary>The way to the platform that the game runs on.</summary>
public sealed class PlateformInterface : Sys_Singleton<PlateformInterface>
{
    private readonly IPlateform _aPlateform = new Win_Interface();

    public IPlateform GetPlateformInterface() => _aPlateform;

    public void Init() => _aPlateform.InitVantorSDK();

    public void AutoLogin() => _aPlateform.AutoLogin();

    public void OnApplicationQuit() => _aPlateform.Uninitialize();
}
