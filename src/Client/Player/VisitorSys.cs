using BattleServerMsg;

namespace Vantor.Sys.Visitor;

/// <summary>A look at another player's base: asks the server for it and keeps it.</summary>
public sealed class VisitorSys : Sys_Singleton<VisitorSys>, ISubSys
{
    /// <summary>Made by the first visit, it registers itself then.</summary>
    public VisitorSys() => SysMgr.GetInstance().AddSubSys(this);

    /// <summary>The player who is being visited. Null when the server couldn't tell.</summary>
    public ST_PLAYER_SIMPLE_DATA? _VisitorData { get; private set; }

    /// <summary>The server hasn't answered yet, and the player still waits for it.</summary>
    public bool IsAwaited { get; private set; }

    /// <summary><c>SMT_Visitor_Show</c> tells what has come of it: 0 is well.</summary>
    public void RequestVisitor(ulong VisitorUserId, ulong DBId)
    {
        IsAwaited = true;
        Send(new MSG_REQUEST_PLAYER_SIMPLE_DATA { Id = VisitorUserId, Dbid = (int)DBId });
    }

    /// <summary>The hero who stands at a building, by the server's number of it.</summary>
    public ST_HERO? GetHeroDataByBaseId(int BuildingIndexId) => _VisitorData?.Armys.FirstOrDefault(hero => hero.BaseId == BuildingIndexId);

    public void RegisterMessageCallback() =>
        Hear(MSG_RESP_PLAYER_SIMPLE_DATA.Parser, ON_MSG_RESP_PLAYER_SIMPLE_DATA);

    /// <summary>The last visit stays known.</summary>
    public void Clear() => StopWaiting();

    /// <summary>A later answer leads nowhere.</summary>
    public void StopWaiting() => IsAwaited = false;

    private void ON_MSG_RESP_PLAYER_SIMPLE_DATA(MSG_RESP_PLAYER_SIMPLE_DATA reply)
    {
        if (!IsAwaited)
        {
            return;
        }
        StopWaiting();
        _VisitorData = reply.Error == BATTLE_ERROR_TYPE.EtNone ? reply.Data : null;
        Post(SysMessageTypes.SMT_Visitor_Show, (int)reply.Error);
    }
}
