using System.Text.Json.Serialization;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for the monster siege: once a day, monsters attack NPCs on the world map.</content>
public sealed partial class PlayerState
{
    /// <summary>What the player has done since the latest siege opened.</summary>
    public SiegeResults Siege { get; set; } = new();

    /// <summary>The player's results from the opening of one siege to the next. The arrays have three entries: for common monsters, for elites, and for lords.</summary>
    public sealed class SiegeResults
    {
        /// <summary>Number of the siege. It rises by 1 every day.</summary>
        [JsonPropertyName("Round")] // the name in files of earlier versions
        public int SiegeNumber { get; set; }

        /// <summary>Number of beaten monsters.</summary>
        public int[] Kills { get; set; } = new int[3];

        /// <summary>Number of beaten monsters that have brought loot.</summary>
        public int[] Rewarded { get; set; } = new int[3];

        /// <summary>
        /// Flags, as the client gets them. The lowest three bits mark the claimed rewards for beating enough monsters of a kind. Bit 31 says that
        /// the player has beaten a monster.
        /// </summary>
        public int Flag { get; set; }

        /// <summary>Flags of the claimed rewards for the score, a bit for each.</summary>
        public int ScoreFlag { get; set; }

        /// <summary>Returns these results if they belong to the given siege, otherwise new, empty ones.</summary>
        public SiegeResults Of(int siegeNumber) => SiegeNumber == siegeNumber ? this : new() { SiegeNumber = siegeNumber };
    }
}
