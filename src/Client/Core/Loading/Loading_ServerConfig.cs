using System.Collections;

namespace Vantor.Controller.Loading;

/// <summary>Starts the platform's account service and waits for the app configuration, or for the message that there is none.</summary>
public sealed class Loading_ServerConfig : ILoadingStatus
{
    private LoadingStatus2 _LoadingStatus2 = LoadingStatus2.Loading_Working;
    private IDisposable? _configSubscription;

    public IEnumerator DoLoad()
    {
        Log.Info("Loading_ServerConfig DoLoad");
        _LoadingStatus2 = LoadingStatus2.Loading_Working;
        _configSubscription = SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_LOADING_APPConfig, (_, _) => On_SMT_LOADING_APPConfig());
        PlateformInterface.GetInstance().Init();
        yield break;
    }

    public LoadingStatus2 GetLoadingStatus() => _LoadingStatus2;

    public void StopLoad() => _configSubscription?.Dispose();

    /// <summary>Returns which step this is. <see cref="GetLoadingStatus"/> returns how far it is.</summary>
    public LoadingStatus GetStatus() => LoadingStatus.GetServerConfig;

    /// <summary>Whether this step waits for a server. If that takes long, the player is told so.</summary>
    public bool AsksServer => true;

    /// <summary>Ends this step. The first answer counts, even if the configuration could not be read.</summary>
    private void On_SMT_LOADING_APPConfig()
    {
        Log.Info("On_SMT_LOADING_APPConfig");
        StopLoad();
        _LoadingStatus2 = LoadingStatus2.Loading_Over;
        Log.Info("On_SMT_LOADING_APPConfig 2"); // this step is over
    }
}
