namespace Vantor.Game.WorldMap;

/// <summary>Writes to the log that a battle is over. Despite its name, the task doesn't make the player's island follow its captain again.</summary>
public sealed class DelayJoinSnakeTask(MapBase map) : IDelayTask
{
    /// <summary>Whether the player has chosen to stop following the captain. Always false.</summary>
    public static readonly TaskParamKey<bool> IsSelfExitSnake = new("isSelfExitSnake");

    public void Execute()
    {
        WorldMapSystem.Log("战斗结束,{0}尝试自动加入跟随", PlayerSys.OwnId); // "The battle is over, and the player tries to join the line again."
        WorldMapSystem.Log("isSelfExitSnake:{0}", map.delayTaskMgr.GetCacheParam(IsSelfExitSnake));
    }
}
