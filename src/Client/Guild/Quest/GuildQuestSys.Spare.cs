using GuildQuestMsg;

namespace Vantor.Sys.Guild;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildQuestSys
{
    /// <summary>Requests the state of the guild's home, an area where members can fight.</summary>
    public void RequestLoadHome() => Send(new MSG_REQUEST_GHOME_LOAD());

    /// <summary>Requests to activate the guild's home, to enter or leave it, or to fight there.</summary>
    public void RequestHomeOperate(GHOME_OPERATE_TYPE type) => Send(new MSG_REQUEST_GHOME_OPERATE { Type = type });
}
