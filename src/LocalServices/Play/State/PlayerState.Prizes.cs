using Vantor.Battle;

namespace Vantor.LocalServices;

public sealed partial class PlayerState
{
    /// <summary>What he has won where one can fight as often as one likes.</summary>
    public DayPrizes Prizes { get; set; } = new();

    /// <summary>So that an evening of the same fight doesn't outweigh all else, only the first prizes of a day count.</summary>
    public sealed class DayPrizes
    {
        public long Day { get; set; }

        public Dictionary<E_CombatType, int> Won { get; set; } = [];

        /// <returns>False if he has had as many today.</returns>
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
