using Vantor.Data.Scheme.Info;

namespace Vantor.LocalServices;

/// <summary>
/// The cells of a base, to find out what may stand where. Buildings touch each other and reach the core in the end; annexes
/// stand on the rim of another building.
/// </summary>
internal sealed class HomeGrid(int coreLevel, Func<int, BuildingBaseInfo> kindOf)
{
    public const int Annex = 5;

    private const int _middle = 30;

    /// <summary>Cells that a new building must share with the others along one of its sides.</summary>
    private const int _contact = 2;

    /// <summary>The side of the usable square, by the core's level.</summary>
    private static readonly int[] _sizes = [42, 46, 50, 54, 58];

    private readonly Dictionary<(int X, int Y), PlacedBuilding> _cells = [];
    private readonly HashSet<(int X, int Y)> _annexes = [];
    private readonly List<PlacedBuilding> _buildings = [];

    /// <summary>Puts a building down where there is room for it. Whether it touches anything is another question.</summary>
    public bool Add(PlacedBuilding building)
    {
        var kind = kindOf(building.BuildingId);
        if (kind.SubType == Annex)
        {
            return AddAnnex(building, kind);
        }
        var cells = Cells(building, kind).ToArray();
        if (building.X % 2 == 0 || building.Y % 2 == 0 || !cells.All(IsFree))
        {
            return false;
        }
        foreach (var cell in cells)
        {
            _cells[cell] = building;
        }
        _buildings.Add(building);
        return true;
    }

    /// <summary>The building leans on its neighbours well enough.</summary>
    public bool Touches(PlacedBuilding building) =>
        kindOf(building.BuildingId).SubType == Annex || Sides(building).Any(side => side.Count(_cells.ContainsKey) >= _contact);

    /// <summary>Every building reaches the core by way of others.</summary>
    public bool IsConnected(PlacedBuilding core)
    {
        var reached = new HashSet<PlacedBuilding> { core };
        var edge = new Queue<PlacedBuilding>(reached);
        while (edge.TryDequeue(out var building))
        {
            foreach (var cell in Sides(building).SelectMany(static side => side))
            {
                if (_cells.TryGetValue(cell, out var neighbour) && reached.Add(neighbour))
                {
                    edge.Enqueue(neighbour);
                }
            }
        }
        return reached.Count == _buildings.Count;
    }

    private static IEnumerable<(int X, int Y)> Cells(PlacedBuilding building, BuildingBaseInfo kind) =>
        from x in Enumerable.Range(building.X, kind.Width)
        from y in Enumerable.Range(building.Y, kind.Height)
        select (x, y);

    private bool IsFree((int X, int Y) cell)
    {
        var half = _sizes[Math.Clamp(coreLevel, 0, _sizes.Length - 1)] / 2;
        return cell.X >= _middle - half && cell.X < _middle + half && cell.Y >= _middle - half && cell.Y < _middle + half && !_cells.ContainsKey(cell);
    }

    private bool AddAnnex(PlacedBuilding annex, BuildingBaseInfo kind)
    {
        for (var x = annex.X; x < annex.X + kind.Width; x++)
        {
            if (!_cells.TryGetValue((x, annex.Y), out var host) || IsCore((x, annex.Y), host) || _annexes.Contains((x, annex.Y)))
            {
                return false;
            }
        }
        return _annexes.Add((annex.X, annex.Y));
    }

    /// <summary>Inside of the rim that annexes may use.</summary>
    private bool IsCore((int X, int Y) cell, PlacedBuilding host)
    {
        var kind = kindOf(host.BuildingId);
        var (x, y) = (cell.X - host.X, cell.Y - host.Y);
        return x >= kind.NoBlock && x < kind.Width - kind.NoBlock && y >= kind.NoBlock && y < kind.Width - kind.NoBlock;
    }

    private IEnumerable<IEnumerable<(int X, int Y)>> Sides(PlacedBuilding building)
    {
        var kind = kindOf(building.BuildingId);
        var (columns, rows) = (Enumerable.Range(building.X, kind.Width), Enumerable.Range(building.Y, kind.Height));
        yield return rows.Select(y => (building.X - 1, y));
        yield return rows.Select(y => (building.X + kind.Width, y));
        yield return columns.Select(x => (x, building.Y - 1));
        yield return columns.Select(x => (x, building.Y + kind.Height));
    }
}
