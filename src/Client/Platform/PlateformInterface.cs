using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>Gives access to the platform: the service for accounts, the app configuration, agreements and ratings.</summary>
public sealed class PlateformInterface : Sys_Singleton<PlateformInterface>
{
    /// <summary>The platform. It has no accounts if the settings name no account server.</summary>
    private IPlateform _aPlateform = BuildSettings.Get("AccountServer") == "" ? new Win_Interface() : new VantorSDK_Interface();
    private LogEventMgr? _LogEventMgr;

    public IPlateform GetPlateformInterface() => _aPlateform;

    /// <summary>Replaces the platform. To be called before the game starts.</summary>
    public void SetPlateformInterface(IPlateform platform) => _aPlateform = platform;

    public void Init()
    {
        _aPlateform.InitVantorSDK();
        _aPlateform.InitADInterface(); // starts the statistics, not adverts
    }

    public void AutoLogin() => _aPlateform.AutoLogin();

    public void SetUserId(string UserId) => _aPlateform.SetUserId(UserId);

    /// <summary>Returns the object that reports events for statistics. It has nothing to do with the game's log.</summary>
    public LogEventMgr GetLogEventMgr() => _LogEventMgr ??= new LogEventMgr(_aPlateform);

    public void OnApplicationQuit()
    {
        GetLogEventMgr().LogApplicationQuit();
        _aPlateform.Uninitialize();
    }

    /// <summary>Asks the player for a rating of the game, only once per player.</summary>
    public void AppRating()
    {
        const string askedKey = "AppRatingTime";
        var stored = UserDataManager.GetInstance();
        if (stored.GetInt(askedKey, 0) != 1)
        {
            stored.SetInt(askedKey, 1);
            _aPlateform.AppRating();
        }
    }
}
