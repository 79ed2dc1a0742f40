using System.Net;
using Google.Protobuf;
using LoginMsg;
using Vantor.Net.Base;
using Vantor.Tools;
using Vantor.Tools.AES;

namespace Vantor.Net;

/// <content>
/// The login, step by step. The login server checks the account and returns the address of a game server and a ticket for it.
/// The game server accepts the ticket. After its answer, a heartbeat keeps the connection open.
/// </content>
public sealed partial class NetManager
{
    /// <summary>Seconds between two heartbeats.</summary>
    private const int HEAD_TIMER_INTERVAL = 15;

    /// <summary>Seconds without a message after which the connection counts as lost.</summary>
    private const int _silenceTimeout = 30;

    /// <summary>The heartbeat, ready to be sent.</summary>
    private readonly byte[] _ActiveMsg = new MSG_REQUEST_ACTIVE().ToByteArray();

    /// <summary>Guards <see cref="_acceptsEvents"/>, <see cref="_ErrorCode"/> and <see cref="_hasNewConnection"/>, which the socket's thread changes.</summary>
    private readonly Lock _Connectelock = new();

    /// <summary>Whether events of the current connection are handled. False after <see cref="Close"/>.</summary>
    private bool _acceptsEvents;
    private ClientSocketErrorCode _ErrorCode;

    /// <summary>Whether the socket has connected, and the main thread hasn't dealt with that yet.</summary>
    private bool _hasNewConnection;

    private ClientSocket? _Socket;

    /// <summary>Whether the connection is to the login server. Otherwise, it is to the game server.</summary>
    private bool _isLoginServer;

    /// <summary>Whether messages are sent at once, instead of kept until a game server is connected. Stays true after <see cref="Close"/>.</summary>
    private bool _SocketConnected;

    /// <summary>Whether the login is complete, so that heartbeats are sent. "Head message" stands for the heartbeat.</summary>
    private bool _SendHeadMessage;

    /// <summary>Seconds since the last heartbeat.</summary>
    private float _secondsSinceHeartbeat;

    private ulong _UserId;
    private string _Version = "";
    private string _GameId = "";
    private string _SessionKey = "";

    /// <summary>The ticket from the login server, which the game server accepts.</summary>
    private ByteString _CheckOutText = ByteString.Empty;

    public delegate void GameServerConnectedDelegate(MSG_GAMESERVER_LOGINRESP aMsg);

    /// <summary>Raised when the connection is lost or could not be established.</summary>
    public event ClientSocketErrorDelegate? OnClientSocketErrorCallback;

    /// <summary>Raised when the game server has answered the login, whatever the answer is.</summary>
    public event GameServerConnectedDelegate? OnGameServerConnectedCallback;

    /// <summary>Called with the reason when a server refuses the account. This can also happen during the game.</summary>
    public Action<int>? OnSessionValidateCallback { get; set; }

    /// <summary>Sets whether the login is complete. Until then, no heartbeats are sent, and only messages of the login are accepted.</summary>
    private bool SendHeadMessage
    {
        set
        {
            _SendHeadMessage = value;
            _ReceiveCacheMgr.SetGameServerLoginStatus(value);
        }
    }

    /// <summary>Starts the login. Closes the previous connection and drops the messages that were still to be sent.</summary>
    /// <param name="ClientSign">Not used.</param>
    public void ConnectServer(string IP, int Port, ulong UserId, string Version, string GameId, int ClientSign, string SessionKey)
    {
        Log.Info($"ConnectServer {IP}:{Port} user {UserId} game {GameId}");
        _UserId = UserId;
        _Version = Version;
        _GameId = GameId;
        _SessionKey = SessionKey;
        _SendCacheMgr.Init();
        Connect(IP, Port, isLoginServer: true);
    }

    /// <summary>Closes the connection without reporting an error. Received messages that have not been delivered are dropped.</summary>
    public void Close()
    {
        _Socket?.Disconnect();
        _ReceiveCacheMgr.End();
        lock (_Connectelock)
        {
            _ErrorCode = ClientSocketErrorCode.None;
            _hasNewConnection = false;
            _acceptsEvents = false;
        }
    }

    /// <summary>Closes the connection and reports it as lost. Does nothing if it is already closed.</summary>
    public void GiveUp()
    {
        if (_Socket is { IsClosed: false })
        {
            ReportFailure(ClientSocketErrorCode.READ_ERROR);
        }
    }

    /// <summary>
    /// Whether the client may use an address from the login server as the game server. A login server on the internet must not connect the
    /// client to other programs on this device or in the player's network.
    /// </summary>
    public static bool MayBeGameServer(string ip, IPAddress loginServer) =>
        IPAddress.TryParse(ip, out var address) && (!PrivateNetworks.Contains(address) || PrivateNetworks.Contains(loginServer));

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
        if (!_Socket.IsClosed && silence > _silenceTimeout)
        {
            Log.Warning($"Close Socket:{Time.Now}-{_ReceiveCacheMgr.LastReceiveDataTime}");
            ReportFailure(ClientSocketErrorCode.READ_ERROR);
            return;
        }
        HandleError();
        HandleConnection();
        _ReceiveCacheMgr.DoRespMsg();
        _SendCacheMgr.DoSendMsg();
        KeepAlive();
    }

    private void Connect(string ip, int port, bool isLoginServer)
    {
        Disconnect();
        _MsgSeqId = isLoginServer ? _MsgSeqId : 1; // each game server gets messages numbered from 1
        _isLoginServer = isLoginServer;
        var certificateName = BuildSettings.Get("ServerCertificateName");
        var socket = _Socket = new ClientSocket { Encryption = certificateName == "" ? null : new() { TargetHost = certificateName } };
        socket.OnClientSocketReceiveCallback += length => _ReceiveCacheMgr.DecodeMessage(socket, length);
        socket.OnClientSocketConnectedCallback += () => SetConnectionState(socket, ClientSocketErrorCode.None);
        socket.OnClientSocketErrorCallback += error => SetConnectionState(socket, error);
        _ReceiveCacheMgr.Begin(socket);
        lock (_Connectelock)
        {
            _acceptsEvents = true;
        }
        socket.Connect(ip, port);
    }

    /// <summary>
    /// Stores that a socket has connected or failed; the next fixed step reacts to it. Called on the socket's thread or on the main thread.
    /// </summary>
    private void SetConnectionState(ClientSocket socket, ClientSocketErrorCode error)
    {
        lock (_Connectelock)
        {
            if (_acceptsEvents && socket == _Socket)
            {
                _ErrorCode = error;
                _hasNewConnection |= error == ClientSocketErrorCode.None;
            }
        }
    }

    private void HandleError()
    {
        ClientSocketErrorCode error;
        lock (_Connectelock)
        {
            error = _ErrorCode;
        }
        // Messages that arrived before the server closed the connection come first: the last one can contain the address of the next server.
        if (error != ClientSocketErrorCode.None && _ReceiveCacheMgr.IsEmpty)
        {
            ReportFailure(error);
        }
    }

    private void HandleConnection()
    {
        lock (_Connectelock)
        {
            if (!_hasNewConnection)
            {
                return;
            }
            _hasNewConnection = false;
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
        SendMessage_ProtoBuf(login.ToByteArray(), MsgTypes._MSG_CLIENT_LOGINTOL, isLogin: true);
    }

    private void LoginToGameServer()
    {
        var login = new MSG_CLIENT_LOGINTOG { UserId = _UserId, Version = int.Parse(_Version), CheckOutText = _CheckOutText };
        SendMessage_ProtoBuf(login.ToByteArray(), MsgTypes._MSG_CLIENT_LOGINTOG, isLogin: true);
        _SocketConnected = true;
    }

    /// <summary>Continues at the game server that the login server names.</summary>
    private void On_MSG_LOGINSERVER_VALIDATE(MsgHead head)
    {
        if (!_isLoginServer)
        {
            Log.Warning("The game server has sent the address of another server");
            return;
        }
        var answer = ParseProtobuf(head, MSG_LOGINSERVER_VALIDATE.Parser);
        var ip = RemoveLeadingZeros(answer.Ip);
        if (!MayBeGameServer(ip, _Socket!.ServerAddress!))
        {
            Log.Warning($"The login server has sent an address that can't be a game server: {ip}");
            ReportFailure(ClientSocketErrorCode.CONNECT_ERROR);
            return;
        }
        _CheckOutText = answer.CheckOutText;
        var key = answer.EncryptKey.ToByteArray();
        AESHelper.SetKey(key, Vector: key); // the servers use the key as the initialisation vector too
        Connect(ip, answer.Port, isLoginServer: false);
    }

    /// <summary>Removes leading zeros from the numbers of an IP address. An address parser would read such numbers as octal.</summary>
    private static string RemoveLeadingZeros(string ip) =>
        string.Join('.', ip.Split('.').Select(part => int.TryParse(part, out var number) ? number.ToString() : part));

    /// <summary>Closes the connection after a server has refused the account. An accepted login gets a <see cref="MSG_LOGINSERVER_VALIDATE"/> instead.</summary>
    private void On_MSG_CLIENT_LOGINTOLRESP(MsgHead head)
    {
        var reason = ParseProtobuf(head, MSG_CLIENT_LOGINTOLRESP.Parser).ErrCode;
        Log.Warning($"On_MSG_CLIENT_LOGINTOLRESP:{reason}");
        Disconnect();
        OnSessionValidateCallback?.Invoke(reason);
    }

    private void On_MSG_GAMESERVER_LOGINRESP(MsgHead head)
    {
        var answer = ParseProtobuf(head, MSG_GAMESERVER_LOGINRESP.Parser);
        OnGameServerConnectedCallback?.Invoke(answer);
        SendHeadMessage = true; // starts the heartbeat
    }

    private void KeepAlive()
    {
        if (!_SendHeadMessage) // the login isn't complete
        {
            return;
        }
        _secondsSinceHeartbeat += Time.FixedDelta;
        if (_secondsSinceHeartbeat >= HEAD_TIMER_INTERVAL)
        {
            _secondsSinceHeartbeat = 0;
            SendMessage_ProtoBuf(_ActiveMsg, MsgTypes._MSG_REQUEST_ACTIVE); // the heartbeat
        }
    }

    private void ReportFailure(ClientSocketErrorCode error)
    {
        Disconnect();
        OnClientSocketErrorCallback?.Invoke(error);
    }

    /// <summary>Closes the connection and resets the login. Later messages are kept until a game server is connected.</summary>
    private void Disconnect()
    {
        Close();
        _SocketConnected = false;
        SendHeadMessage = false;
    }
}
