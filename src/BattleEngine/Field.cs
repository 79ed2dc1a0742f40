namespace Vantor.BattleEngine;

/// <summary>The ground of the field, cell by cell: the player to whom it belongs, and the building that blocks it.</summary>
internal sealed class Field(int width, int height)
{
    private readonly Player?[] _owners = new Player?[width * height];
    private readonly Unit?[] _buildings = new Unit?[width * height];

    public int Width => width;

    public int Height => height;

    /// <summary>Rises with every change, so that cached paths can be recognised as outdated.</summary>
    public int Version { get; private set; }

    /// <summary>A rectangle that contains the ground of all islands.</summary>
    public CellArea Bounds { get; private set; }

    /// <summary>Returns the index of a cell; -1 if it lies outside of the field.</summary>
    public int Index(int x, int y) => x >= 0 && y >= 0 && x < width && y < height ? (y * width) + x : -1;

    /// <summary>Returns the player whose island has ground in this cell; null if there is no ground.</summary>
    public Player? OwnerOf(int cell) => cell < 0 ? null : _owners[cell];

    /// <summary>Returns the standing building that blocks a cell, or null.</summary>
    public Unit? BuildingAt(int cell) => cell < 0 ? null : _buildings[cell];

    /// <summary>Adds a building and the ground below it.</summary>
    public void AddBuilding(Unit building)
    {
        foreach (var cell in Cells(building.Plot))
        {
            _owners[cell] = building.Player;
        }
        // Trees and fountains have no health, so IsAlive is false for them. They mustn't block the way, since they can't be destroyed.
        foreach (var cell in building.IsAlive ? Cells(building.BlockedCells) : [])
        {
            _buildings[cell] = building;
        }
        var (plot, all) = (building.Plot, Bounds.Width == 0 ? building.Plot : Bounds);
        var (x, y) = (Math.Min(plot.X, all.X), Math.Min(plot.Y, all.Y));
        Bounds = new CellArea(x, y, Math.Max(plot.EndX, all.EndX) - x, Math.Max(plot.EndY, all.EndY) - y);
        Version++;
    }

    /// <summary>Lets units pass where a building has fallen. The ground remains.</summary>
    public void RemoveBuilding(Unit building)
    {
        foreach (var cell in Cells(building.BlockedCells))
        {
            if (_buildings[cell] == building)
            {
                _buildings[cell] = null;
            }
        }
        Version++;
    }

    /// <summary>Removes the ground of a player's island, with everything on it.</summary>
    public void RemoveIsland(Player player)
    {
        for (var i = 0; i < _owners.Length; i++)
        {
            if (_owners[i] == player)
            {
                (_owners[i], _buildings[i]) = (null, null);
            }
        }
        Version++;
    }

    private IEnumerable<int> Cells(CellArea area)
    {
        for (var y = area.Y; y < area.EndY; y++)
        {
            for (var x = area.X; x < area.EndX; x++)
            {
                if (Index(x, y) is >= 0 and var cell)
                {
                    yield return cell;
                }
            }
        }
    }
}
