using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>Starts the platform's account service and waits for the app configuration, or for word that there is none.</summary>
public sealed class Loading_ServerConfig : ILoadingStatus
{
    private LoadingStatus2 _LoadingStatus2;

    public IEnumerator DoLoad()
    {
        _LoadingStatus2 = LoadingStatus2.Loading_Working;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_LOADING_APPConfig, On_SMT_LOADING_APPConfig);
        PlateformInterface.GetInstance().Init();
        yield break;
    }

    public LoadingStatus2 GetLoadingStatus() => _LoadingStatus2;

    public void StopLoad() =>
        SysMessageMgr.GetInstance().UnRegiesterMessage(SysMessageTypes.SMT_LOADING_APPConfig, On_SMT_LOADING_APPConfig);

    public LoadingStatus GetStatus() => LoadingStatus.GetServerConfig;

    private bool On_SMT_LOADING_APPConfig(SysMessageTypes kind, int result, object? data)
    {
        _LoadingStatus2 = LoadingStatus2.Loading_Over;
        return true;
    }
}
