using System.Collections;
using LoginMsg;
using Vantor.Net;
using Vantor.Net.Base;
using Vantor.Tools;
using Vantor.UI.Account;

namespace Vantor.Controller.Loading;

/// <summary>Registers the game's systems, and connects to the game server through the login server.</summary>
public sealed class Loading_ConServer : ILoadingStatus
{
    private const int _maxFailures = 5;
    private const int _serverUnreachableText = 150101;
    private const float _secondsToRetry = 5;

    /// <summary>Number of connections that have failed in a row.</summary>
    private int ConnCount;

    /// <summary>Seconds until the next attempt to connect.</summary>
    private float ReconnectTime;

    private LoadingStatus2 _LoadingStatus2;

    public IEnumerator DoLoad()
    {
        ConnCount = 0;
        var net = NetManager.GetInstance();
        net.OnClientSocketErrorCallback += OnClientSocketErrorCallback;
        net.OnGameServerConnectedCallback += OnGameServerConnectedCallback;
        net.OnSessionValidateCallback -= OnSessionValidateCallback; // StopLoad doesn't remove this handler
        net.OnSessionValidateCallback += OnSessionValidateCallback;
        SysMgr.GetInstance().InitGame();
        while (true) // until the step has finished and its routine is stopped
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

    /// <summary>
    /// Stops listening to the connection. A refusal of the account is still handled, because it can also come while the game is being played.
    /// </summary>
    public void StopLoad()
    {
        _LoadingStatus2 = LoadingStatus2.Loading_Error; // errors of the connection are ignored from now on
        var net = NetManager.GetInstance();
        net.OnClientSocketErrorCallback -= OnClientSocketErrorCallback;
        net.OnGameServerConnectedCallback -= OnGameServerConnectedCallback;
    }

    /// <summary>Returns which step this is. <see cref="GetLoadingStatus"/> returns how far it is.</summary>
    public LoadingStatus GetStatus() => LoadingStatus.ConServer;

    /// <summary>Whether this step waits for a server. If that takes long, the player is told so.</summary>
    public bool AsksServer => true;

    private static void Connect()
    {
        var player = PlayerSys.GetInstance(); // its EditorServerIP is the address of the login server
        NetManager.GetInstance().ConnectServer(
            player.EditorServerIP, player.Port, player.GetUserId(), VersionManager.BuildVersion, VersionManager.UserGameId, ClientSign: 0, player.SessionKey);
    }

    private void OnGameServerConnectedCallback(MSG_GAMESERVER_LOGINRESP aMsg)
    {
        if (aMsg.LoginResult == EM_LOGIN_RESULT.EUserLimit)
        {
            _LoadingStatus2 = LoadingStatus2.Loading_Error;
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(SharedTexts.AccountIsBlocked), "", static () =>
            {
                Log.Info("OnBackConfirm 4"); // the player quits; the number tells on which screen
                App.Quit();
            });
            return;
        }
        ConnCount = 0;
        _LoadingStatus2 = LoadingStatus2.Loading_Over;
        SysMgr.GetInstance().SysMgr_OnGameServerConnectedCallback(aMsg);
        Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());
    }

    /// <summary>Called when the connection fails or is lost.</summary>
    private void OnClientSocketErrorCallback(ClientSocketErrorCode ErrorCode)
    {
        if (_LoadingStatus2 == LoadingStatus2.Loading_Error)
        {
            return;
        }
        if (++ConnCount > _maxFailures)
        {
            _LoadingStatus2 = LoadingStatus2.Loading_Error;
            MessagePanelMgr.GetInstance().ShowNotice(_serverUnreachableText, TryAgain);
            return;
        }
        Log.Info($"Reconnect : {ConnCount}");
        Reconnect(_secondsToRetry);
    }

    /// <summary>Connects again, with a new count of failures, after the player has closed the notice that the server can't be reached.</summary>
    private void TryAgain()
    {
        ConnCount = 0;
        Reconnect(seconds: 0);
    }

    private void Reconnect(float seconds)
    {
        PlateformInterface.GetInstance().GetPlateformInterface().ResetLonginIp(); // chooses the next login server in the list
        ReconnectTime = seconds;
        _LoadingStatus2 = LoadingStatus2.Loading_Retry;
    }

    /// <summary>Called when a server refuses the account. The player has to sign in again, which restarts loading.</summary>
    private static void OnSessionValidateCallback(int reason)
    {
        NetManager.GetInstance().OnSessionValidateCallback -= OnSessionValidateCallback;
        ReloginPanel.Open();
        if (reason == (int)EM_LOGIN_RESULT.EUserLimit)
        {
            MessagePanelMgr.GetInstance().ShowMessageBox(Text(SharedTexts.AccountIsBlocked));
        }
    }
}
