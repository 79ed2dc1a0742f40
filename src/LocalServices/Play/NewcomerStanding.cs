using System.Text.Json.Serialization;

namespace Vantor.LocalServices;

/// <summary>The player's state in the newcomer ranking, which shows how far new players have got in the expedition.</summary>
public sealed class NewcomerStanding
{
    /// <summary>Day of the ranking, from 0, when this state was last updated; -1 before the player's first login.</summary>
    public long Day { get; set; } = -1;

    /// <summary>The player's rank on the day before <see cref="Day"/>, from 0; -1 if the player hadn't joined.</summary>
    [JsonPropertyName("Place")] // the name in files of earlier versions
    public int Rank { get; set; }

    /// <summary>Whether the player can claim the reward for <see cref="Rank"/>.</summary>
    public bool HasReward { get; set; }

    /// <summary>Whether the ranking has ended and the final rewards were given.</summary>
    public bool IsOver { get; set; }

    /// <summary>Whether the player takes part in the ranking.</summary>
    public bool HasJoined { get; set; }
}
