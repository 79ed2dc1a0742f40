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

    public void RegisterMessageCallback()
    {
    }

    public void Clear()
    {
    }
}
