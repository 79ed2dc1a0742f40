using System.Collections;
using LoginMsg;
using Vantor.Net;
using Vantor.Net.Base;
using Vantor.Tools;
using Vantor.UI.Account;

namespace Vantor.Controller.Loading;

/// <summary>Registers the game's systems and goes in by the login server. A connection that fails is tried again, five times.</summary>
public sealed class Loading_ConServer : ILoadingStatus
{
    private const int _mostFailures = 5;
    private const float _secondsToRetry = 5;
    private const int _mayNotPlay = 92616;

    /// <summary>Connections that failed, one after the other.</summary>
    private int ConnCount;

    private float ReconnectTime;
    private LoadingStatus2 _LoadingStatus2;

    public IEnumerator DoLoad()
    {
        ConnCount = 0;
        var net = NetManager.GetInstance();
        net.OnClientSocketErrorCallback += OnClientSocketErrorCallback;
        net.OnGameServerConnectedCallback += OnGameServerConnectedCallback;
        ListenToRefusal(true);
        SysMgr.GetInstance().InitGame();
        while (true)
        {
            _LoadingStatus2 = LoadingStatus2.Loading_Working;
            Connect();
            while (_LoadingStatus2 != LoadingStatus2.Loading_Retry)
            {
                yield return null;
            }
            yield return Wait.Seconds(ReconnectTime);
        }
    }

    public LoadingStatus2 GetLoadingStatus() => _LoadingStatus2;

    /// <summary>A refusal is heard until it comes: also while the game is being played.</summary>
    public void StopLoad()
    {
        _LoadingStatus2 = LoadingStatus2.Loading_Error;
        var net = NetManager.GetInstance();
        net.OnClientSocketErrorCallback -= OnClientSocketErrorCallback;
        net.OnGameServerConnectedCallback -= OnGameServerConnectedCallback;
    }

    public LoadingStatus GetStatus() => LoadingStatus.ConServer;

    /// <summary>It can take half a minute before the server counts as gone.</summary>
    public bool AsksServer => true;

    private static void ListenToRefusal(bool isWanted)
    {
        var net = NetManager.GetInstance();
        net.OnSessionValidateCallback -= OnSessionValidateCallback;
        if (isWanted)
        {
            net.OnSessionValidateCallback += OnSessionValidateCallback;
        }
    }

    private static void Connect()
    {
        var player = PlayerSys.GetInstance();
        NetManager.GetInstance().ConnectServer(
            player.EditorServerIP, player.Port, player.GetUserId(), VersionManager.BuildVersion, VersionManager.UserGameId, 0, player.SessionKey);
    }

    private void OnGameServerConnectedCallback(MSG_GAMESERVER_LOGINRESP aMsg)
    {
        if (aMsg.LoginResult == EM_LOGIN_RESULT.EUserLimit)
        {
            _LoadingStatus2 = LoadingStatus2.Loading_Error;
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(_mayNotPlay), "", static () =>
            {
                Log.Info("OnBackConfirm 4");
                App.Quit();
            });
            return;
        }
        ConnCount = 0;
        _LoadingStatus2 = LoadingStatus2.Loading_Over;
        SysMgr.GetInstance().SysMgr_OnGameServerConnectedCallback(aMsg);
        Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());
    }

    /// <summary>Also after the login, as long as the game isn't being played yet.</summary>
    private void OnClientSocketErrorCallback(ClientSocketErrorCode ErrorCode)
    {
        if (_LoadingStatus2 == LoadingStatus2.Loading_Error)
        {
            return;
        }
        if (++ConnCount > _mostFailures)
        {
            _LoadingStatus2 = LoadingStatus2.Loading_Error;
            MessagePanelMgr.GetInstance().ShowNotice(150101, TryAgain);
            return;
        }
        Log.Info($"Reconnect : {ConnCount}");
        Reconnect(_secondsToRetry);
    }

    /// <summary>The player has read that there is no server, and may have mended something.</summary>
    private void TryAgain()
    {
        ConnCount = 0;
        Reconnect(0);
    }

    private void Reconnect(float seconds)
    {
        PlateformInterface.GetInstance().GetPlateformInterface().ResetLonginIp();
        ReconnectTime = seconds;
        _LoadingStatus2 = LoadingStatus2.Loading_Retry;
    }

    /// <summary>The account is refused: the player has to sign in anew, which begins loading again.</summary>
    private static void OnSessionValidateCallback(int reason)
    {
        ListenToRefusal(false);
        ReloginPanel.Open();
        if (reason == (int)EM_LOGIN_RESULT.EUserLimit)
        {
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(_mayNotPlay));
        }
    }
}
