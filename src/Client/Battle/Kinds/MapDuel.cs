using BattleServerMsg;
using Google.Protobuf;

namespace Vantor.Battle.Kinds;

/// <summary>An attack on another player's island: a duel on the world map, or a battle in the borderland.</summary>
internal static class MapDuel
{
    public static readonly BattleKind Kind = new(E_CombatType.PVP)
    {
        Request = RequestPlayer,
        Process = E_ProcessType.PVP,
        AttackerSkipsStartButton = true,
        CanLeaveBeforeStart = false,
        HasStartButton = false, // the attacked player only waits for the start
        IsAgainstPlayer = true,
        ShowsInitialPower = true, // the power of both players at the start of the battle
        IsCentred = true, // the attacked island is in the middle of the battlefield
        HidesRewards = true,
        ResultText = DescribeVictory,
        ResultClosed = ShowRewards,
    };

    /// <summary>Returns the text for a victory without rewards.</summary>
    private static string DescribeVictory(BattleMessageEnum.BattleEnd end, long damage)
    {
        const int victory = 1;
        const int wonForHonourText = 692100;
        if (end.result != victory || end.items.Count > 0)
        {
            return "";
        }
        var isInBorderland = SceneController.LastView == E_ViewStatus.BORDERLAND;
        return isInBorderland ? MapMonster.DescribeMissingRewards(end, E_ViewStatus.BORDERLAND) : Text(wonForHonourText);
    }

    /// <summary>Shows the rewards of a victory in the borderland in a panel of their own, because the screen with the result hides them.</summary>
    private static void ShowRewards(BattleMessageEnum.BattleEnd end)
    {
        // RewardInfo tells resources from items by their negative ids.
        var rewards = end.items.Concat(end.resourceses.Select(static resource => resource with { itemID = -resource.itemID }));
        if (end.ePattern == E_Pattern.Battle && rewards.Any()) // not for a replay
        {
            RewardInfo.ShowGained(rewards.Select(static reward => new QuestReward { ItemId = reward.itemID, Num = reward.count }));
        }
    }

    /// <summary>Creates the request for an attack on a player. The game doesn't send this request yet, because the server begins duels itself.</summary>
    /// <param name="players">The first entry is the id of the player to attack. Further entries are ignored.</param>
    public static IMessage? RequestPlayer(int[] players) =>
        players.FirstOrDefault() is > 0 and var player ? new MSG_REQUEST_BATTLE { TargetId = (ulong)player, Type = (int)E_CombatType.PVP } : null;
}
