namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the siege by the monsters.</content>
public sealed partial class PlayerState
{
    /// <summary>What the player has done in the last siege by the monsters.</summary>
    public SiegeResults Siege { get; set; } = new();

    /// <summary>The player's results in one siege. The arrays have an entry each for common monsters, their leaders, and lords.</summary>
    public sealed class SiegeResults
    {
        /// <summary>Number of the siege.</summary>
        public int Round { get; set; }

        public int[] Kills { get; set; } = new int[3];

        /// <summary>Number of beaten monsters that have brought a reward.</summary>
        public int[] Rewarded { get; set; } = new int[3];

        /// <summary>
        /// Flags of the claimed rewards, as the client knows them. Each reward for beaten monsters has a bit. The last bit is for taking part.
        /// </summary>
        public int Flag { get; set; }

        /// <summary>Flags of the claimed rewards for the score, a bit for each.</summary>
        public int ScoreFlag { get; set; }

        /// <summary>Returns the results of a siege. They are empty if these results belong to another siege.</summary>
        public SiegeResults Of(int round) => Round == round ? this : new() { Round = round };
    }
}
