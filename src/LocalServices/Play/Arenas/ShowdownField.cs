using BattleServerMsg;

namespace Vantor.LocalServices;

/// <summary>The battlefield of a showdown. Instead of an island, each side has seven places for heroes.</summary>
internal static class ShowdownField
{
    /// <summary>The kind of building that marks a place for a hero.</summary>
    private const int _placeBuilding = 99;

    /// <summary>Distance between two columns of places, in cells.</summary>
    private const int _columnDistance = 3;

    /// <summary>Distance between two rows of places, in cells.</summary>
    private const int _rowDistance = 2;

    /// <summary>Distance from the middle of a side to the middle of the field, in cells.</summary>
    private const int _sideDistance = 6;

    // The cell in the middle of the battlefield, between the two sides.
    private const int _middleX = 9;
    private const int _middleY = 29;

    /// <summary>
    /// Cells from the middle of a place to the edge of its ground. Together, the grounds cover the whole field, so that heroes can walk everywhere.
    /// </summary>
    private const int _halfWidth = 3;

    /// <summary>Column and row of each place, from the middle of its side. Column 1 is nearest to the enemy.</summary>
    private static readonly (int Column, int Row)[] _places = [(1, 1), (1, -1), (0, 2), (0, 0), (0, -2), (-1, 1), (-1, -1)];

    /// <summary>Returns a side's places. They have the same numbers in every battle, because the client remembers which hero stood where.</summary>
    public static IEnumerable<ST_BUILD> PlacesOf(bool isDefender) => _places.Select((place, index) => new ST_BUILD
    {
        ArmyId = index + 1,
        ConfigId = _placeBuilding,
        PosX = _middleX + ((isDefender ? 1 : -1) * (_sideDistance - (place.Column * _columnDistance))) - _halfWidth,
        PosY = _middleY + (place.Row * _rowDistance) - _halfWidth,
    });
}
