using BattleServerMsg;

namespace Vantor.LocalServices;

/// <summary>The ground of a showdown, on which nobody has a home: seven places for heroes on each side, like a flower.</summary>
internal static class ShowdownField
{
    private const int _place = 99;

    /// <summary>From one column to the next, in cells, and from the middle of a side to that of the field.</summary>
    private const int _apart = 3;
    private const int _side = 6;
    private const int _middleX = 9;
    private const int _middleY = 29;

    /// <summary>All the ground around a place belongs to it, so that heroes walk everywhere.</summary>
    private const int _halfPlot = 3;

    /// <summary>Column and row of each place, seen from its own side: those in front come first.</summary>
    private static readonly (int Column, int Row)[] _places = [(1, 1), (1, -1), (0, 2), (0, 0), (0, -2), (-1, 1), (-1, -1)];

    /// <summary>Their numbers are the same in every battle: the player's device remembers who stood where.</summary>
    public static IEnumerable<ST_BUILD> PlacesOf(bool isDefender) => _places.Select((place, index) => new ST_BUILD
    {
        ArmyId = index + 1,
        ConfigId = _place,
        PosX = _middleX + ((isDefender ? 1 : -1) * (_side - (place.Column * _apart))) - _halfPlot,
        PosY = _middleY + (place.Row * 2) - _halfPlot,
    });
}
