using AccountMsg;
using Vantor.Controller.Scene;
using Vantor.Net;
using Vantor.Net.Msg;
using Vantor.Sys.SysMessage;

namespace Vantor.Sys;

/// <summary>The player: who is logged in, and the way to the login server.</summary>
public sealed class PlayerSys : Sys_Singleton<PlayerSys>, ISubSys
{
    private readonly PlayerResource _resource = new();
    private ulong _userId;

    /// <summary>The login server for the next connection, chosen by the platform layer.</summary>
    public string EditorServerIP { get; set; } = "";

    public int Port { get; set; }

    /// <summary>The access key for the login server.</summary>
    public string SessionKey { get; set; } = "";

    public PlayerResource GetPlayerResource() => _resource;

    /// <summary>0 before the login.</summary>
    public ulong GetUserId() => _userId;

    public void SetUserId(ulong UserId, string AssessKey)
    {
        _userId = UserId;
        SessionKey = AssessKey;
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_Player_UserIdChanged, 0, null);
    }

    public void RegisterMessageCallback() =>
        NetManager.GetInstance().RegisterReceiveDataCallback_Protobuf(typeof(MSG_DBSERVER_ROLEINFO), ON_MSG_DBSERVER_ROLEINFO);

    public void Clear()
    {
    }

    /// <summary>Who the player is. It is the last thing he needs to see his base.</summary>
    private void ON_MSG_DBSERVER_ROLEINFO(MsgHead head) => SceneController.singleton.EnterHome();
}
