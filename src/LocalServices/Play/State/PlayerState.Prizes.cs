using Vantor.Battle;

namespace Vantor.LocalServices;

/// <content>The part of a player's saved state for rewards of which a player gets only a limited number a day.</content>
public sealed partial class PlayerState
{
    /// <summary>How many rewards the player has won today in battles that can be repeated without limit.</summary>
    public DayPrizes Prizes { get; set; } = new();

    /// <summary>Counts a day's rewards by kind of battle. Their number is limited.</summary>
    public sealed class DayPrizes
    {
        /// <summary>The day for which rewards are counted, in days of the server clock.</summary>
        public long Day { get; set; }

        public Dictionary<E_CombatType, int> Won { get; set; } = [];

        /// <summary>Counts a reward. Returns false if the player has already had all rewards of the day for this kind of battle.</summary>
        public bool TryTake(E_CombatType kind, int maxPrizes, long day)
        {
            if (Day != day)
            {
                (Day, Won) = (day, []);
            }
            var won = Won.GetValueOrDefault(kind);
            if (won >= maxPrizes)
            {
                return false;
            }
            Won[kind] = won + 1;
            return true;
        }
    }
}
