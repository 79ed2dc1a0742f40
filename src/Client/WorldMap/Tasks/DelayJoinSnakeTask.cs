namespace Vantor.Game.WorldMap;

/// <summary>
/// Runs after a battle for which the server has taken the player's island out of the line behind its captain. Only writes to the log, since
/// the island joins the line again by itself.
/// </summary>
public sealed class DelayJoinSnakeTask(MapBase map) : IDelayTask
{
    /// <summary>Whether the player has left the line on their own.</summary>
    public static readonly TaskParam<bool> IsSelfExitSnake = new("isSelfExitSnake");

    public void Execute()
    {
        WorldMapSystem.Log("战斗结束,{0}尝试自动加入跟随", PlayerSys.OwnId); // "The battle is over, and the player tries to join the line again."
        WorldMapSystem.Log("isSelfExitSnake:{0}", map.delayTaskMgr.GetCacheParam(IsSelfExitSnake));
    }
}
