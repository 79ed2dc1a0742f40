namespace Vantor.Battle.Kinds;

/// <summary>A battle in a dungeon that a team enters together.</summary>
internal static class TeamDungeon
{
    private const int _victory = 1;

    public static readonly BattleKind Kind = new(E_CombatType.TeamDungeon)
    {
        Request = Stage.RequestDungeon,
        Process = E_ProcessType.M_PVE, // several players against an enemy that the game controls
        IsNamedAfterOpponent = true, // the enemy's name is the title of the screen before the battle
        ChoosesSide = true, // the player chooses the side from which to attack
        IsCentred = true, // the attacked island is in the middle of the battlefield
        IslandDistance = 0, // before the start, the player's island touches the enemy's
        IslandsNeverOverlap = true,
        // After a victory without a reward, says that the player has already won all of the day's rewards.
        ResultText = static (end, _) => end.result == _victory ? MapMonster.DescribeMissingRewards(end, E_ViewStatus.TEAM_DUNGEON) : "",
    };
}
