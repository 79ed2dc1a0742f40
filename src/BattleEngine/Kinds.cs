namespace Vantor.BattleEngine;

/// <summary>What the rules do differently in some kinds of battle. All else that makes a kind is up to the game.</summary>
internal static class Kinds
{
    private const int _showdown = 4;
    private const int _homelandDefence = 10;
    private const int _heroShow = 1000;

    /// <summary>Its ground is one, on which nobody has a home. All who were placed there fight from the start.</summary>
    public static bool IsInArena(this Battle battle) => battle.Kind == _showdown;

    /// <summary>Wave after wave comes, each in the same time.</summary>
    public static bool HasRounds(this Battle battle) => battle.Kind == _homelandDefence;

    /// <summary>Heroes show what they can do: they enter without anyone's order.</summary>
    public static bool IsShow(this Battle battle) => battle.Kind == _heroShow;
}
