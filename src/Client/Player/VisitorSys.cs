using BattleServerMsg;

namespace Vantor.Sys.Visitor;

/// <summary>The system for visits to other players' islands.</summary>
public sealed class VisitorSys : Sys_Singleton<VisitorSys>, ISubSys
{
    /// <summary>Registers the system. Most systems are created when the game starts, this one at the first visit.</summary>
    public VisitorSys() => SysMgr.GetInstance().AddSubSys(this);

    /// <summary>The player whose island was visited last, with buildings and heroes; null for none or after a failure.</summary>
    public ST_PLAYER_SIMPLE_DATA? _VisitorData { get; private set; }

    /// <summary>Whether an answer from the server is still expected.</summary>
    public bool IsAnswerExpected { get; private set; }

    /// <summary>Requests another player's island. <c>SMT_Visitor_Show</c> is posted with the result: 0 on success, otherwise an error code.</summary>
    /// <param name="VisitorUserId">Id of the player to visit.</param>
    /// <param name="DBId">Passed on to the server. The game always uses 0.</param>
    public void RequestVisitor(ulong VisitorUserId, ulong DBId)
    {
        IsAnswerExpected = true;
        Send(new MSG_REQUEST_PLAYER_SIMPLE_DATA { Id = VisitorUserId, Dbid = (int)DBId });
    }

    /// <summary>Returns the hero who is stationed in a building; null if there is none.</summary>
    /// <param name="BuildingIndexId">Id of the building on its island, not of its kind.</param>
    public ST_HERO? GetHeroDataByBaseId(int BuildingIndexId) => _VisitorData?.Armys.FirstOrDefault(hero => hero.BaseId == BuildingIndexId);

    public void RegisterMessageCallback() =>
        Hear(MSG_RESP_PLAYER_SIMPLE_DATA.Parser, ON_MSG_RESP_PLAYER_SIMPLE_DATA);

    /// <summary>Stops expecting an answer. The data of the last visit stays until the next visit.</summary>
    public void Clear() => StopWaiting();

    /// <summary>Stops expecting an answer. If one still arrives, it is ignored.</summary>
    public void StopWaiting() => IsAnswerExpected = false;

    private void ON_MSG_RESP_PLAYER_SIMPLE_DATA(MSG_RESP_PLAYER_SIMPLE_DATA reply)
    {
        if (!IsAnswerExpected)
        {
            return;
        }
        StopWaiting();
        _VisitorData = reply.Error == BATTLE_ERROR_TYPE.EtNone ? reply.Data : null;
        Post(SysMessageTypes.SMT_Visitor_Show, (int)reply.Error);
    }
}
