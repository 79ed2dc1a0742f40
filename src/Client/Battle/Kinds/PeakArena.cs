using ArenaMsg;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.Battle.Kinds;

/// <summary>A battle between two players in the Peak Arena. One of them attacks the other's island.</summary>
internal static class PeakArena
{
    public static readonly BattleKind Kind = new(E_CombatType.RealTime_Arena)
    {
        Request = MapDuel.RequestPlayer, // not used: the server begins the battle when it has found an opponent
        Process = E_ProcessType.PVP,
        AttackerSkipsStartButton = true,
        IsAgainstPlayer = true,
        ShowsInitialPower = true, // the power of both players at the start of the battle
        Arena = EM_ARENA_TYPE.EArenaPeak, // the arena in which the player wins or loses points
        HasArenaView = true,
        Music = 4, // the music of the arenas
        KeepsPanels = true, // the open panels stay open until the battle starts
        IsCentred = true, // the attacked island is in the middle of the battlefield
        GivesRewardBox = true,
        ResultReceived = Raid.StorePointChange,
        ResultText = Raid.DescribePointChange,
        OpenPreviousScreen = static pointChange => SkyArenaViewPanel.Open(pointChange), // raids and battles of the Peak Arena start on this screen
    };
}
