namespace Vantor.Battle;

/// <summary>What happens when the player wants to watch a past battle.</summary>
internal enum ReplayOutcome
{
    /// <summary>The replay begins now.</summary>
    Begins,

    /// <summary>There is no report of the battle, or it can't be read.</summary>
    NotFound,

    /// <summary>Nothing is shown, because the player has left or requested another battle while the report was loading.</summary>
    Abandoned,
}
