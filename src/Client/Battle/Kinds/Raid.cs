using ArenaMsg;
using BattleServerMsg;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.Battle.Kinds;

/// <summary>An attack on another player's island, for resources and for points in the season.</summary>
internal static class Raid
{
    private const int _draw = 2;

    public static readonly BattleKind Kind = new(E_CombatType.Plunder)
    {
        // The local servers ignore DbId. What real servers use it for isn't known.
        Request = static _ => new MSG_REQUEST_BATTLE { Type = (int)E_CombatType.Plunder, DbId = 1 },
        Title = 791048, // "Raid"
        ServerProposesOpponent = true,
        IsAgainstPlayer = true,
        ShowsInitialPower = true, // the power of both players at the start of the battle
        Arena = EM_ARENA_TYPE.EArenaPlunder, // the arena in which the player wins or loses points
        GivesRewardBox = true,
        ResultReceived = StoreResult,
        ResultText = static (end, _) => end.result == _draw ? "" : FormatPointChange(end),
        OpenPreviousScreen = static pointChange => SkyArenaViewPanel.Open(pointChange), // raids and battles of the Peak Arena start on this screen
    };

    /// <summary>Stores how many arena points the player has won or lost, which the screens of the arena show later.</summary>
    public static void StorePointChange(BattleMessageEnum.BattleEnd end)
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        player.changePoint = end.exShowVal;
        player.changeArena = BattleKinds.Of(end.eCombatType).Arena!.Value;
    }

    /// <summary>Returns the change of the player's points as a text: green for a gain, otherwise orange.</summary>
    private static string FormatPointChange(BattleMessageEnum.BattleEnd end) =>
        $"{Text(SharedTexts.Points)}{Colon}<color={(end.exShowVal < 1 ? "#FF954A" : "#B8F05A")}>{end.exShowVal:+0;-0;0}</color>";

    /// <summary>Returns the change of the player's points as a text; empty if there is none.</summary>
    public static string DescribePointChange(BattleMessageEnum.BattleEnd end, long _) => end.exShowVal == 0 ? "" : FormatPointChange(end);

    private static void StoreResult(BattleMessageEnum.BattleEnd end)
    {
        StorePointChange(end);
        PlunderArenaSys.GetInstance().BattleResult = end.result;
    }
}
