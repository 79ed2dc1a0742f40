namespace Vantor.Game.Map;

/// <summary>People or animals who stroll over an island. All of them are copies of one mesh.</summary>
[ForContent]
public sealed class Strollers : Component
{
    private const float _cellSize = BaseGrid.CellSize;

    /// <summary>Height of the ground on which the strollers walk.</summary>
    private const float _groundHeight = -0.42f;
    private const int _middleCell = BaseGrid.Middle;

    private static readonly PropertyId _color = "_TeamColor";
    private static readonly Color[] _clothes = [Color.Parse("#3F7FC9"), Color.Parse("#C9543F"), Color.Parse("#FFC93C"), Color.Parse("#6C4FB3"), Color.Parse("#FFF4DC")];
    private static readonly (int X, int Y)[] _directions = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    // Set in the asset of the island.
    public Mesh? Figure;
    public int Count = 10;
    public float Size = 1;

    /// <summary>Units per second.</summary>
    public float Speed = 1.7f;

    /// <summary>Maximum distance from the core, in cells.</summary>
    public int Range = 17;

    /// <summary>Probability, from 0 to 1, that a stroller rests on a cell before it goes on.</summary>
    public float Rests;

    private Stroller[] _strollers = [];
    private MeshCopies _copies = null!;

    /// <summary>The grid with the buildings. No strollers are shown until it is set.</summary>
    internal MapGridData[,]? Grid { get; set; }

    protected override void Started()
    {
        _copies = Owner.GetOrAddComponent<MeshCopies>();
        _copies.Mesh = Figure;
        _copies.SharedMaterial = ModelRecipe.DefaultMaterial;
        _copies.Count = Count;
        _strollers = new Stroller[Count];
        for (var i = 0; i < Count; i++)
        {
            _copies.SetColor(i, _color, _clothes[i % _clothes.Length]);
        }
    }

    protected override void Frame()
    {
        if (Grid == null)
        {
            return;
        }
        for (var i = 0; i < _strollers.Length; i++)
        {
            ref var stroller = ref _strollers[i];
            if (stroller.Rest > 0 && IsFree(stroller.X, stroller.Y))
            {
                stroller.Rest -= Time.Delta;
                continue;
            }
            stroller.Walked += Time.Delta * Speed / _cellSize;
            if (stroller.Walked >= 1 || !IsFree(stroller.X, stroller.Y))
            {
                ChooseNextCell(ref stroller);
            }
            var goal = new Vector2(stroller.X, stroller.Y);
            var direction = new Vector2(_directions[stroller.Direction].X, _directions[stroller.Direction].Y);
            var position = (goal + (direction * (stroller.Walked - 1)) + new Vector2(0.5f)) * _cellSize;
            var step = stroller.Walked * MathF.Tau; // from one cell to the next, the stroller sways once to each side
            var sway = Matrix4x4.CreateRotationZ(0.09f * MathF.Sin(step));
            var turn = Matrix4x4.CreateRotationY(MathF.Atan2(direction.X, direction.Y));
            var hop = 0.12f * MathF.Abs(MathF.Sin(step));
            _copies.SetPlace(i, Matrix4x4.CreateScale(Size) * sway * turn * Matrix4x4.CreateTranslation(position.X, _groundHeight + hop, position.Y));
        }
    }

    /// <summary>Sends a stroller to a free neighbouring cell, or moves the stroller elsewhere if there is none.</summary>
    private void ChooseNextCell(ref Stroller stroller)
    {
        if (IsFree(stroller.X, stroller.Y))
        {
            // Quarter turns in the order in which they are tried: 0 leads straight on, 2 back.
            ReadOnlySpan<int> turns = Random.Shared.Next(6) switch { 0 => [1, 0, 3, 2], 1 => [3, 0, 1, 2], _ => [0, 1, 3, 2] };
            foreach (var turn in turns)
            {
                var direction = (stroller.Direction + turn) % _directions.Length;
                var x = stroller.X + _directions[direction].X;
                var y = stroller.Y + _directions[direction].Y;
                if (IsFree(x, y))
                {
                    var restSeconds = Random.Shared.NextSingle() < Rests ? 2 + (6 * Random.Shared.NextSingle()) : 0;
                    stroller = new Stroller(x, y, direction, stroller.Walked % 1, restSeconds);
                    return;
                }
            }
        }
        var newX = _middleCell + Random.Shared.Next(-Range, Range);
        var newY = _middleCell + Random.Shared.Next(-Range, Range);
        stroller = new Stroller(newX, newY, Random.Shared.Next(_directions.Length), Random.Shared.NextSingle(), Rest: 0);
    }

    /// <summary>Whether a cell is free and near enough to the core for a stroller.</summary>
    private bool IsFree(int x, int y) =>
        Math.Max(Math.Abs(x - _middleCell), Math.Abs(y - _middleCell)) <= Range
        && x < Grid!.GetLength(0) && y < Grid.GetLength(1) && Grid[x, y].GridType != MapGridData.Covered;

    /// <summary>A person or animal who strolls over the island.</summary>
    /// <param name="X">Column of the cell to which the stroller walks.</param>
    /// <param name="Y">Row of this cell.</param>
    /// <param name="Direction">Index in <see cref="_directions"/>.</param>
    /// <param name="Walked">Fraction of the way to the cell that the stroller has walked.</param>
    /// <param name="Rest">Seconds until the stroller goes on.</param>
    private record struct Stroller(int X, int Y, int Direction, float Walked, float Rest);
}
