using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The system of the map with the guild's boss. Players get there from the guild's panels.</summary>
public sealed class GuildBossSys : MapKindSys<GuildBossSys, GuildBossMap>, ISubSys
{
    public override EM_MAP_TYPE mapType => EM_MAP_TYPE.EMapTypeGuildBoss;

    public override bool HasLines => false;

    protected override string NotLoadedLogLine => "接收到玩家数据,但联盟BOSS地图还未加载完成"; // "Player data has arrived, but the map isn't loaded yet."

    protected override bool SmoothsIslandMovement => false;

    public void RegisterMessageCallback() => Hear(MSG_RESP_MAP_GUILD_BOSS_EXIT.Parser, ON_MSG_RESP_MAP_GUILD_BOSS_EXIT);

    public void RequestExitGuildBoss()
    {
        WorldMapSystem.LogError("请求退出联盟BOSS场景 RequestExitGuildBoss"); // "request to leave the guild boss"; for developers, not an error
        Send(new MSG_REQUEST_MAP_GUILD_BOSS_EXIT());
    }

    protected override void LeaveMap() => SceneController.singleton.LeaveGuildBoss();

    private void ON_MSG_RESP_MAP_GUILD_BOSS_EXIT(MSG_RESP_MAP_GUILD_BOSS_EXIT reply)
    {
        WorldMapSystem.LogError("联盟BOSS退出场景响应 ON_MSG_RESP_MAP_GUILD_BOSS_EXIT retCode:{0}", reply.RetCode); // "answer to the request"
        if (reply.RetCode == 0)
        {
            OnMapClosed(reply, E_ViewStatus.GUILD_BOSS);
        }
    }
}
