namespace Vantor.BattleEngine;

/// <summary>The ground of the field, cell by cell: the player to whom it belongs, and the building that blocks it.</summary>
internal sealed class Field(int width, int height)
{
    private readonly Player?[] _land = new Player?[width * height];
    private readonly Unit?[] _walls = new Unit?[width * height];

    public int Width => width;

    public int Height => height;

    /// <summary>Rises with every change, so that cached ways can be recognised as outdated.</summary>
    public int Version { get; private set; }

    /// <summary>A rectangle that contains all land.</summary>
    public Footprint Bounds { get; private set; }

    /// <summary>Returns the index of a cell; -1 if it lies outside of the field.</summary>
    public int Index(int x, int y) => x >= 0 && y >= 0 && x < width && y < height ? (y * width) + x : -1;

    /// <summary>Returns the player whose island has ground in this cell; null if there is no ground.</summary>
    public Player? Land(int cell) => cell < 0 ? null : _land[cell];

    /// <summary>Returns the standing building that blocks a cell, or null.</summary>
    public Unit? Wall(int cell) => cell < 0 ? null : _walls[cell];

    public void Place(Unit building)
    {
        foreach (var cell in Cells(building.Plot))
        {
            _land[cell] = building.Player;
        }
        // Trees and fountains have no health, so IsAlive is false for them. They mustn't block the way, since they can't be destroyed.
        foreach (var cell in building.IsAlive ? Cells(building.Walls) : [])
        {
            _walls[cell] = building;
        }
        var (plot, all) = (building.Plot, Bounds.Width == 0 ? building.Plot : Bounds);
        var (x, y) = (Math.Min(plot.X, all.X), Math.Min(plot.Y, all.Y));
        Bounds = new Footprint(x, y, Math.Max(plot.EndX, all.EndX) - x, Math.Max(plot.EndY, all.EndY) - y);
        Version++;
    }

    /// <summary>Lets units pass where a building has fallen. The ground remains.</summary>
    public void Clear(Unit building)
    {
        foreach (var cell in Cells(building.Walls))
        {
            if (_walls[cell] == building)
            {
                _walls[cell] = null;
            }
        }
        Version++;
    }

    /// <summary>Removes the ground of a player's island, with everything on it.</summary>
    public void Sink(Player player)
    {
        for (var i = 0; i < _land.Length; i++)
        {
            if (_land[i] == player)
            {
                (_land[i], _walls[i]) = (null, null);
            }
        }
        Version++;
    }

    private IEnumerable<int> Cells(Footprint footprint)
    {
        for (var y = footprint.Y; y < footprint.EndY; y++)
        {
            for (var x = footprint.X; x < footprint.EndX; x++)
            {
                if (Index(x, y) is >= 0 and var cell)
                {
                    yield return cell;
                }
            }
        }
    }
}
