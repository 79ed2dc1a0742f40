namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>What the player has done in the monsters' siege.</summary>
    public SiegeDeeds Siege { get; set; } = new();

    /// <summary>The arrays are about common monsters, their leaders and lords.</summary>
    public sealed class SiegeDeeds
    {
        /// <summary>The siege that this is about.</summary>
        public int Round { get; set; }

        public int[] Kills { get; set; } = new int[3];

        /// <summary>How many of them have brought something.</summary>
        public int[] Rewarded { get; set; } = new int[3];

        /// <summary>As the client knows it: a bit for each reward for kills that was claimed, and the last one for having fought.</summary>
        public int Flag { get; set; }

        /// <summary>A bit for each reward for the score that was claimed.</summary>
        public int ScoreFlag { get; set; }

        /// <summary>What was done in one siege: nothing, if these deeds are of another.</summary>
        public SiegeDeeds Of(int round) => Round == round ? this : new() { Round = round };
    }
}
