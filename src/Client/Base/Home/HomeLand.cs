using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <summary>The land of an island: a meadow in the usable square, and a forest around it.</summary>
[ForContent]
public sealed class HomeLand : Component
{
    /// <summary>An argument for <see cref="Show"/> that hides the land and shows only the sea.</summary>
    public const int OpenSea = 0;

    /// <summary>Average distance between two plants, in units.</summary>
    private const float _plantDistance = 3;

    /// <summary>Half the width of the two paths that cross in the middle of the island.</summary>
    private const float _pathHalfWidth = 2;
    private const float _cellSize = BaseGrid.CellSize;

    /// <summary>Height of the land: slightly below the buildings, which stand at <see cref="BuildingController.gridY"/>.</summary>
    private const float _groundHeight = -0.42f;

    /// <summary>Height of the plane that receives the shadows while no island is shown: slightly above a ground at 0.</summary>
    private const float _usualShadowHeight = 0.075f;

    /// <summary>Height of the plane that receives the shadows while an island is shown: slightly above the plots of the buildings.</summary>
    private const float _landShadowHeight = BuildingController.gridY + _usualShadowHeight;

    /// <summary>Half the side length of the square that contains the largest island with its forest.</summary>
    private const float _largestHalfSide = 54;

    /// <summary>The middle of the island, in units.</summary>
    private static readonly Vector2 _middle = new(45);

    // Values for shaders.
    private static readonly PropertyId _shadowPlane = "_ShadowPlane";
    private static readonly PropertyId _color = "_TeamColor";

    /// <summary>The usual colours of the trees: three for most of them, and a fourth for a few.</summary>
    private static readonly Color[] _leaves = [Color.Parse("#3E8E4A"), Color.Parse("#57A84F"), Color.Parse("#4B9A4C"), Color.Parse("#E5A23B")];
    private static readonly Color[] _petals = [Color.Parse("#FFF4DC"), Color.Parse("#F04F43"), Color.Parse("#FFC93C"), Color.Parse("#B078F2")];

    // The models of the plants, which the asset of the island sets.
    public Mesh? Tree;
    public Mesh? Flower;
    public Mesh? Grass;
    public Mesh? Rock;

    private readonly List<Plant> _plants = [];

    /// <summary>The side length in cells for which the land was last built; -1 before the first time.</summary>
    private int _side = -1;
    private Color[] _treeColors = _leaves;

    /// <summary>The cells of the island, as last passed to <see cref="UpdateForBuildings"/>.</summary>
    private MapGridData[,] _grid = new MapGridData[0, 0];

    /// <summary>The cells under a lifted building; empty if there is none.</summary>
    private Rect _lifted;

    /// <summary>Shows the land for a usable square with this many cells along a side.</summary>
    /// <param name="trees">The colours of the trees: three for most of them, and a fourth for a few. Null for the usual ones.</param>
    public void Show(int side, Color[]? trees = null)
    {
        trees ??= _leaves;
        if (side == _side && trees == _treeColors)
        {
            return;
        }
        _side = side;
        _treeColors = trees;
        BuildingController.Show(Owner, "OpenSea", side == OpenSea);
        BuildingController.Show(Owner, "Life", side != OpenSea); // what moves, such as people and boats
        foreach (var size in BaseGrid.mapSize)
        {
            BuildingController.Show(Owner, $"Land{size}", size == side);
        }
        CreatePlants(side * _cellSize / 2);
        UpdateForBuildings(_grid, _lifted);
    }

    /// <summary>Hides the plants where buildings stand. Also makes people and sheep walk around the buildings.</summary>
    /// <param name="lifted">The cells under a lifted building; empty if there is none.</param>
    public void UpdateForBuildings(MapGridData[,] grid, Rect lifted = default)
    {
        _grid = grid;
        _lifted = lifted;
        foreach (var strollers in Owner.GetComponentsInChildren<Strollers>(includeInactive: true))
        {
            strollers.Grid = grid;
        }
        for (var i = 0; i < _plants.Count; i++)
        {
            var plant = _plants[i];
            var isHidden = IsCovered(grid, plant.Position, plant.HidingDistance) || IsTooClose(lifted, plant);
            if (isHidden != plant.IsHidden)
            {
                plant.Copies.SetPlace(plant.CopyIndex, isHidden ? default : plant.Matrix);
                _plants[i] = plant with { IsHidden = isHidden };
            }
        }
    }

    /// <summary>Puts the plane that receives the shadows slightly above the land.</summary>
    protected override void Activated() => Shader.Globals.SetVector(_shadowPlane, new Vector4(0, 1, 0, _landShadowHeight));

    /// <summary>Puts the plane that receives the shadows back to its usual height.</summary>
    protected override void Deactivated() => Shader.Globals.SetVector(_shadowPlane, new Vector4(0, 1, 0, _usualShadowHeight));

    /// <summary>Whether a plant is too close to the lifted building.</summary>
    private static bool IsTooClose(Rect lifted, Plant plant)
    {
        var distance = plant.HidingDistance / _cellSize;
        var area = new Rect(lifted.X - distance, lifted.Y - distance, lifted.Width + (2 * distance), lifted.Height + (2 * distance));
        return lifted.Width > 0 && area.Contains(plant.Position / _cellSize);
    }

    /// <summary>Whether a building stands within this distance of a position.</summary>
    private static bool IsCovered(MapGridData[,] grid, Vector2 position, float distance)
    {
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-distance), new(distance), new(-distance, distance), new(distance, -distance)])
        {
            var x = (int)((position.X + corner.X) / _cellSize);
            var y = (int)((position.Y + corner.Y) / _cellSize);
            if (x >= 0 && y >= 0 && x < grid.GetLength(0) && y < grid.GetLength(1) && grid[x, y].GridType == MapGridData.Covered)
            {
                return true;
            }
        }
        return false;
    }

    /// <param name="halfSide">Half the side length of the usable square, in units.</param>
    private void CreatePlants(float halfSide)
    {
        _plants.Clear();
        var trees = GetCopies(Tree);
        var flowers = GetCopies(Flower);
        var grass = GetCopies(Grass);
        var rocks = GetCopies(Rock);
        var random = new Random(7); // always the same numbers, so the plants don't move
        var coast = (halfSide * 1.19f) - 0.5f; // distance from the middle, with room for a narrow forest around the usable square
        for (var x = -_largestHalfSide; x < _largestHalfSide; x += _plantDistance)
        {
            for (var z = -_largestHalfSide; z < _largestHalfSide; z += _plantDistance)
            {
                var offset = new Vector2(x + (random.NextSingle() * _plantDistance), z + (random.NextSingle() * _plantDistance)); // from the middle of the island
                var chance = random.NextSingle(); // decides which plant grows here, if any
                var extraSize = random.NextSingle();
                var yaw = random.Next(360);
                var colorNumber = random.Next(100); // decides the colour of a tree
                var isInSea = MathF.Pow(MathF.Pow(offset.X, 4) + MathF.Pow(offset.Y, 4), 0.25f) > coast; // the coast is a square with round corners
                var isOnPath = MathF.Min(MathF.Abs(offset.X), MathF.Abs(offset.Y)) < _pathHalfWidth;
                if (isInSea || isOnPath)
                {
                    continue;
                }
                var isForest = MathF.Max(MathF.Abs(offset.X), MathF.Abs(offset.Y)) > halfSide + 1;
                // Flowers and groves grow where a sum of sine waves is high, which gives them irregular shapes.
                var isFlowerPatch = MathF.Sin((offset.X * 0.31f) + 2) + MathF.Sin((offset.Y * 0.27f) + 1) > 1.1f;
                var isGrove = MathF.Sin((offset.X * 0.19f) + 1) + MathF.Sin((offset.Y * 0.17f) + 4) + MathF.Sin((offset.X - offset.Y) * 0.11f) > 1.25f;
                var treeShare = (isForest, isGrove) switch
                {
                    (true, _) => 0.62f,
                    (_, true) => 0.26f,
                    _ => 0.012f,
                };
                if (chance < treeShare)
                {
                    var treeColor = colorNumber < 20 ? 3 : colorNumber % 3; // a fifth of the trees have the fourth colour
                    AddPlant(trees, offset, 1.75f + extraSize, yaw, _treeColors[treeColor], hidingDistance: 1.2f);
                }
                else if (chance > 0.95f)
                {
                    AddPlant(rocks, offset, 1.2f + extraSize, yaw, Color.White, hidingDistance: 0.5f);
                }
                else if (chance > (isFlowerPatch ? 0.35f : 0.9f))
                {
                    var stripe = (int)((offset.X + offset.Y + 200) / 23); // all flowers of a diagonal stripe have the same colour
                    AddPlant(flowers, offset, 2.4f + extraSize, yaw, _petals[stripe % _petals.Length], hidingDistance: 0.2f);
                }
                else if (chance > 0.72f)
                {
                    AddPlant(grass, offset, 2 + extraSize, yaw, Color.White, hidingDistance: 0.2f);
                }
            }
        }
    }

    /// <summary>Returns the component that draws the copies of a plant's model. Removes all earlier copies.</summary>
    private MeshCopies GetCopies(Mesh? mesh)
    {
        var name = mesh == null ? "" : mesh.Name;
        var existing = Transform.Find(name);
        var copies = existing == null ? new SceneObject(name, new Transform(), Transform).AddComponent<MeshCopies>() : existing.GetComponent<MeshCopies>()!;
        copies.Mesh = mesh;
        copies.SharedMaterial = ModelRecipe.DefaultMaterial;
        copies.Count = 0;
        copies.CastsShadow = mesh == Tree || mesh == Rock;
        return copies;
    }

    private void AddPlant(MeshCopies copies, Vector2 offset, float size, float yaw, Color color, float hidingDistance)
    {
        var position = _middle + offset;
        var matrix = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(position.X, _groundHeight, position.Y);
        var copy = copies.Count++;
        copies.SetPlace(copy, matrix);
        copies.SetColor(copy, _color, color);
        _plants.Add(new Plant(copies, copy, matrix, position, hidingDistance, IsHidden: false));
    }

    /// <summary>A tree or another plant, which is hidden while a building stands too close.</summary>
    /// <param name="HidingDistance">Distance from the plant within which a building hides it.</param>
    private readonly record struct Plant(MeshCopies Copies, int CopyIndex, Matrix4x4 Matrix, Vector2 Position, float HidingDistance, bool IsHidden);
}
