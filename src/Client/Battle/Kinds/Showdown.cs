using ArenaMsg;

namespace Vantor.Battle.Kinds;

/// <summary>A battle of heroes against heroes in the showdown arena.</summary>
internal static class Showdown
{
    public static readonly BattleKind Kind = new(E_CombatType.Arena)
    {
        Request = static targets => targets is [var opponentIndex, ..] ? new MSG_REQUEST_ARENA_MATCH { MatchIndex = (uint)opponentIndex } : null,
        IsAgainstPlayer = true,
        HasArenaView = true,
        Music = 4, // the music of the arenas
        KeepsPanels = true, // the open panels are shown again after the battle
        Backdrop = (BevID.Arena_Field, new Vector3(100.34f, 0, 130.7f), BattleLook.ArenaSize), // model, position and scale
        IslandDistance = 0, // there are no islands: both sides share the same ground
        IsAutomatic = true,
        ResultText = Raid.DescribePointChange,
    };
}
