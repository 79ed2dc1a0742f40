namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the monster siege: once a day, monsters attack NPCs on the world map.</content>
public sealed partial class PlayerState
{
    /// <summary>What the player has done in the last siege.</summary>
    public SiegeResults Siege { get; set; } = new();

    /// <summary>The player's results in one siege. The arrays have three entries: for common monsters, for elites, and for lords.</summary>
    public sealed class SiegeResults
    {
        /// <summary>Number of the siege. Each day has another one.</summary>
        public int Round { get; set; }

        /// <summary>Number of beaten monsters.</summary>
        public int[] Kills { get; set; } = new int[3];

        /// <summary>Number of beaten monsters that have brought a reward.</summary>
        public int[] Rewarded { get; set; } = new int[3];

        /// <summary>
        /// Flags of the claimed rewards, in the form that the client gets. Each reward for beaten monsters has a bit. The highest bit says that
        /// the player has beaten a monster.
        /// </summary>
        public int Flag { get; set; }

        /// <summary>Flags of the claimed rewards for the score, a bit for each.</summary>
        public int ScoreFlag { get; set; }

        /// <summary>Returns the results of a siege. They are empty if these results belong to another siege.</summary>
        public SiegeResults Of(int round) => Round == round ? this : new() { Round = round };
    }
}
