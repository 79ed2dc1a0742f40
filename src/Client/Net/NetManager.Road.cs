using Google.Protobuf;
using LoginMsg;
using Vantor.Net.Base;
using Vantor.Tools.AES;

namespace Vantor.Net;

/// <summary>
/// The way in, step by step: the login server checks the account and names a game server with a ticket for it; the game
/// server takes the ticket, and from its answer on the heartbeat keeps the line open.
/// </summary>
public sealed partial class NetManager
{
    private const int HEAD_TIMER_INTERVAL = 15;

    /// <summary>Seconds of silence after which a connection counts as lost, from its first step on.</summary>
    private const int _longestSilence = 30;

    private readonly byte[] _ActiveMsg = new MSG_REQUEST_ACTIVE().ToByteArray();

    /// <summary>Guards what the socket's thread reports: the three fields below.</summary>
    private readonly Lock _Connectelock = new();

    /// <summary>The present connection hasn't been closed on this side: what it reports counts.</summary>
    private bool _isHeard;
    private ClientSocketErrorCode _ErrorCode;
    private bool _hasConnected;

    private ClientSocket? _Socket;
    private bool _isLoginServer;
    private bool _SocketConnected;
    private bool _SendHeadMessage;
    private float DelayTime;

    private ulong _UserId;
    private string _Version = "";
    private string _GameId = "";
    private string _SessionKey = "";
    private ByteString _CheckOutText = ByteString.Empty;

    public delegate void GameServerConnectedDelegate(MSG_GAMESERVER_LOGINRESP aMsg);

    /// <summary>The connection is lost, or could not be made.</summary>
    public event ClientSocketErrorDelegate? OnClientSocketErrorCallback;

    /// <summary>The game server has answered the login, whatever its answer is.</summary>
    public event GameServerConnectedDelegate? OnGameServerConnectedCallback;

    /// <summary>A server refuses the account, perhaps in the middle of the game; called with its reason.</summary>
    public Action<int>? OnSessionValidateCallback { get; set; }

    /// <summary>The login is complete: the heartbeat runs, and all but the world map is let in.</summary>
    private bool SendHeadMessage
    {
        set
        {
            _SendHeadMessage = value;
            _ReceiveCacheMgr.SetGameServerLoginStatus(value);
        }
    }

    /// <summary>Starts the login. An earlier connection ends, and what waited for it is dropped.</summary>
    public void ConnectServer(string IP, int Port, ulong UserId, string Version, string GameId, int ClientSign, string SessionKey)
    {
        Log.Info($"ConnectServer {IP}:{Port} user {UserId} game {GameId}");
        _UserId = UserId;
        _Version = Version;
        _GameId = GameId;
        _SessionKey = SessionKey;
        _SendCacheMgr.Init();
        Connect(IP, Port, true);
    }

    /// <summary>Ends the connection quietly: no error is reported, and nothing that it has brought arrives any more.</summary>
    public void Close()
    {
        _Socket?.Disconnect();
        _ReceiveCacheMgr.End();
        lock (_Connectelock)
        {
            _ErrorCode = ClientSocketErrorCode.None;
            _hasConnected = false;
            _isHeard = false;
        }
    }

    protected override void Created()
    {
        _Instance = this;
        _ReceiveCacheMgr = new ReceiveCacheMgr();
        _SendCacheMgr = new SendCacheMgr(this);
        RegisterReceiveDataCallback_Protobuf(typeof(MSG_LOGINSERVER_VALIDATE), On_MSG_LOGINSERVER_VALIDATE);
        RegisterReceiveDataCallback_Protobuf(typeof(MSG_GAMESERVER_LOGINRESP), On_MSG_GAMESERVER_LOGINRESP);
        RegisterReceiveDataCallback_Protobuf(typeof(MSG_CLIENT_LOGINTOLRESP), On_MSG_CLIENT_LOGINTOLRESP);
    }

    protected override void Destroyed()
    {
        Close();
        _Instance = null;
    }

    protected override void FixedStep()
    {
        if (_Socket == null)
        {
            return;
        }
        var silence = Time.Now - _ReceiveCacheMgr.LastReceiveDataTime;
        if (!_Socket.IsClosed && silence > _longestSilence)
        {
            Log.Warning($"Close Socket:{Time.Now}-{_ReceiveCacheMgr.LastReceiveDataTime}");
            Fail(ClientSocketErrorCode.READ_ERROR);
            return;
        }
        TakeError();
        TakeConnection();
        _ReceiveCacheMgr.DoRespMsg();
        _SendCacheMgr.DoSendMsg();
        KeepAlive();
    }

    private void Connect(string ip, int port, bool isLoginServer)
    {
        Leave();
        _MsgSeqId = isLoginServer ? _MsgSeqId : 1;
        _isLoginServer = isLoginServer;
        var socket = _Socket = new ClientSocket();
        socket.OnClientSocketReceiveCallback += length => _ReceiveCacheMgr.DecodeMessage(socket, length);
        socket.OnClientSocketConnectedCallback += () => Report(socket, ClientSocketErrorCode.None);
        socket.OnClientSocketErrorCallback += error => Report(socket, error);
        _ReceiveCacheMgr.Begin(socket);
        lock (_Connectelock)
        {
            _isHeard = true;
        }
        socket.Connect(ip, port);
    }

    /// <summary>Called on the socket's thread; a connection that has been closed or replaced is no longer heard.</summary>
    private void Report(ClientSocket socket, ClientSocketErrorCode error)
    {
        lock (_Connectelock)
        {
            if (_isHeard && socket == _Socket)
            {
                _ErrorCode = error;
                _hasConnected |= error == ClientSocketErrorCode.None;
            }
        }
    }

    private void TakeError()
    {
        ClientSocketErrorCode error;
        lock (_Connectelock)
        {
            error = _ErrorCode;
        }
        // What the server said before it closed counts first: its last word may be the address of the next server.
        if (error != ClientSocketErrorCode.None && _ReceiveCacheMgr.IsEmpty)
        {
            Fail(error);
        }
    }

    private void TakeConnection()
    {
        lock (_Connectelock)
        {
            if (!_hasConnected)
            {
                return;
            }
            _hasConnected = false;
        }
        _ReceiveCacheMgr.LastReceiveDataTime = Time.Now;
        if (_isLoginServer)
        {
            LoginToLoginServer();
        }
        else
        {
            LoginToGameServer();
        }
    }

    private void LoginToLoginServer()
    {
        Log.Info($"Login user {_UserId} game {_GameId}");
        var login = new MSG_CLIENT_LOGINTOL
        {
            UserId = _UserId,
            Version = int.Parse(_Version),
            SessionKey = ByteString.CopyFromUtf8(_SessionKey),
            GameId = ulong.Parse(_GameId),
        };
        SendMessage_ProtoBuf(login.ToByteArray(), MsgTypes._MSG_CLIENT_LOGINTOL, true);
    }

    private void LoginToGameServer()
    {
        var login = new MSG_CLIENT_LOGINTOG { UserId = _UserId, Version = int.Parse(_Version), CheckOutText = _CheckOutText };
        SendMessage_ProtoBuf(login.ToByteArray(), MsgTypes._MSG_CLIENT_LOGINTOG, true);
        _SocketConnected = true;
    }

    private void On_MSG_LOGINSERVER_VALIDATE(MsgHead head)
    {
        var answer = ParseProtobuf(head, MSG_LOGINSERVER_VALIDATE.Parser);
        _CheckOutText = answer.CheckOutText;
        var key = answer.EncryptKey.ToByteArray();
        AESHelper.SetKey(key, key);
        Connect(PlainAddress(answer.Ip), answer.Port, false);
    }

    /// <summary>The numbers are decimal, also with leading zeros, which an address parser would take for octal.</summary>
    private static string PlainAddress(string ip) =>
        string.Join('.', ip.Split('.').Select(part => int.TryParse(part, out var number) ? number.ToString() : part));

    private void On_MSG_CLIENT_LOGINTOLRESP(MsgHead head)
    {
        var reason = ParseProtobuf(head, MSG_CLIENT_LOGINTOLRESP.Parser).ErrCode;
        Log.Warning($"On_MSG_CLIENT_LOGINTOLRESP:{reason}");
        Leave();
        OnSessionValidateCallback?.Invoke(reason);
    }

    private void On_MSG_GAMESERVER_LOGINRESP(MsgHead head)
    {
        var answer = ParseProtobuf(head, MSG_GAMESERVER_LOGINRESP.Parser);
        OnGameServerConnectedCallback?.Invoke(answer);
        SendHeadMessage = true;
    }

    private void KeepAlive()
    {
        if (!_SendHeadMessage)
        {
            return;
        }
        DelayTime += Time.FixedDelta;
        if (DelayTime >= HEAD_TIMER_INTERVAL)
        {
            DelayTime = 0;
            SendMessage_ProtoBuf(_ActiveMsg, MsgTypes._MSG_REQUEST_ACTIVE);
        }
    }

    private void Fail(ClientSocketErrorCode error)
    {
        Leave();
        OnClientSocketErrorCallback?.Invoke(error);
    }

    /// <summary>What is sent from now on waits for the next connection.</summary>
    private void Leave()
    {
        Close();
        _SocketConnected = false;
        SendHeadMessage = false;
    }
}
