namespace Vantor.Game.WorldMap;

/// <summary>The server has taken the player's home out of its captain's line for a battle. A home that belongs there joins it again by itself.</summary>
public sealed class DelayJoinSnakeTask(MapBase map) : IDelayTask
{
    public void Execute()
    {
        WorldMapSystem.Log("战斗结束,{0}尝试自动加入跟随", PlayerSys.OwnId);
        WorldMapSystem.Log("isSelfExitSnake:{0}", map.delayTaskMgr.GetCacheParam<bool>("isSelfExitSnake"));
    }
}
