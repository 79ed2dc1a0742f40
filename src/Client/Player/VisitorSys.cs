using BattleServerMsg;

namespace Vantor.Sys.Visitor;

/// <summary>The player who is being visited. So far nobody.</summary>
public sealed class VisitorSys : Sys_Singleton<VisitorSys>
{
    /// <summary>Null when the server couldn't tell.</summary>
    public ST_PLAYER_SIMPLE_DATA? VisitorData { get; private set; }
}
