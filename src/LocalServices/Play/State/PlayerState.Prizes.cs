using Vantor.Battle;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>The player's prizes in battles that can be fought without limit.</summary>
    public DayPrizes Prizes { get; set; } = new();

    /// <summary>
    /// Counts prizes by day and kind of battle. Only the first ones of a day are given, so that an evening of the same battle isn't worth more than
    /// all else.
    /// </summary>
    public sealed class DayPrizes
    {
        public long Day { get; set; }

        public Dictionary<E_CombatType, int> Won { get; set; } = [];

        /// <summary>Counts a prize. Returns false if the player has already had this many prizes today.</summary>
        public bool Take(E_CombatType kind, int most, long day)
        {
            if (Day != day)
            {
                (Day, Won) = (day, []);
            }
            var won = Won.GetValueOrDefault(kind);
            if (won >= most)
            {
                return false;
            }
            Won[kind] = won + 1;
            return true;
        }
    }
}
