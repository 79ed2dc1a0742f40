namespace Vantor.BattleEngine;

/// <summary>The ground, cell by cell: who owns it, and which building blocks it.</summary>
internal sealed class Field(int width, int height)
{
    private readonly Player?[] _land = new Player?[width * height];
    private readonly Unit?[] _walls = new Unit?[width * height];

    public int Width => width;

    public int Height => height;

    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }

    /// <summary>A rectangle that contains all land.</summary>
    public Footprint Bounds { get; private set; }

    public int Index(int x, int y) => x >= 0 && y >= 0 && x < width && y < height ? (y * width) + x : -1;

    public Player? Land(int cell) => cell < 0 ? null : _land[cell];

    /// <summary>Returns the standing building that blocks a cell, or null.</summary>
    public Unit? Wall(int cell) => cell < 0 ? null : _walls[cell];

    public void Place(Unit building)
    {
        foreach (var cell in Cells(building.Plot))
        {
            _land[cell] = building.Player;
        }
        // Trees and fountains can't be attacked, so they mustn't block the way: nobody could clear it.
        foreach (var cell in building.IsAlive ? Cells(building.Walls) : [])
        {
            _walls[cell] = building;
        }
        var (plot, all) = (building.Plot, Bounds.Width == 0 ? building.Plot : Bounds);
        var (x, y) = (Math.Min(plot.X, all.X), Math.Min(plot.Y, all.Y));
        Bounds = new Footprint(x, y, Math.Max(plot.EndX, all.EndX) - x, Math.Max(plot.EndY, all.EndY) - y);
        Version++;
    }

    /// <summary>Removes a building that has fallen from the way. Its land remains.</summary>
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

    /// <summary>Removes a player's land, with everything on it.</summary>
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
