namespace Vantor.BattleEngine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class BattleLibrary
{
    /// <summary>Removes everything that has been added to a battle, so that it can be set up again.</summary>
    public static void ClearBattleData(ulong battleId)
    {
        if (Find(battleId) is { } battle)
        {
            _battles[battleId] = battle.CreateEmptyCopy();
        }
    }

    /// <summary>Sets whether the heroes of a defending player wait for the player's orders, or enter without them.</summary>
    /// <param name="type">1 if the heroes wait for orders, 0 if they enter without them.</param>
    public static void ChangeArmyCreateType(ulong battleId, int playerId, short type)
    {
        if (Find(battleId) is { } battle && battle.FindPlayer(playerId) is { } player)
        {
            battle.Deployment.SetCreateType(player, type);
        }
    }

    /// <summary>Adds an order of a recorded battle. Does the same as <see cref="PlayerOperationArg"/>.</summary>
    public static void RecordPlayerOperationArg(ulong battleId, in OperationArg arg) => Find(battleId)?.AddOrder(arg);

    /// <summary>Runs a frame of the usual length, see <see cref="SharedBattleRules.FrameTime"/>.</summary>
    public static void Process(ulong battleId) => Find(battleId)?.Run();
}
