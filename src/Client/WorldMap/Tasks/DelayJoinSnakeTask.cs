namespace Vantor.Game.WorldMap;

/// <summary>
/// Runs after a battle for which the server has taken the player's island out of the captain's line. Only writes to the log,
/// since the island joins the line again by itself.
/// </summary>
public sealed class DelayJoinSnakeTask(MapBase map) : IDelayTask
{
    public void Execute()
    {
        WorldMapSystem.Log("战斗结束,{0}尝试自动加入跟随", PlayerSys.OwnId);
        WorldMapSystem.Log("isSelfExitSnake:{0}", map.delayTaskMgr.GetCacheParam<bool>("isSelfExitSnake"));
    }
}
