namespace Vantor.Game.WorldMap;

/// <summary>
/// Writes to the log that a battle is over. For the battle, the server has taken the player's island out of the line behind its captain.
/// The island joins the line again without this task.
/// </summary>
public sealed class DelayJoinSnakeTask(MapBase map) : IDelayTask
{
    /// <summary>Whether the player has chosen to leave the line.</summary>
    public static readonly TaskParam<bool> IsSelfExitSnake = new("isSelfExitSnake");

    public void Execute()
    {
        WorldMapSystem.Log("战斗结束,{0}尝试自动加入跟随", PlayerSys.OwnId); // "The battle is over, and the player tries to join the line again."
        WorldMapSystem.Log("isSelfExitSnake:{0}", map.delayTaskMgr.GetCacheParam(IsSelfExitSnake));
    }
}
